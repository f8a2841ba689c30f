const listeners: (() => boolean)[] = [];

export const pressBackKey = (): boolean => listeners.toReversed().some((listener) => listener());

// Escape simulates the back key. A press that closes an open dialog never reaches the window.
addEventListener('keyup', ({ key }) => {
  if (key === 'Escape') pressBackKey();
});

export function onBackKey(listener: () => boolean): () => void {
  listeners.push(listener);
  return () => listeners.splice(listeners.indexOf(listener), 1);
}

export function leaveApp(): void {}
