const listeners: (() => boolean)[] = [];

// Escape simulates the back key. A press that closes an open dialog never reaches the window.
addEventListener('keyup', ({ key }) => {
  if (key === 'Escape') listeners.toReversed().find((listener) => listener());
});

export function onBackKey(listener: () => boolean): () => void {
  listeners.push(listener);
  return () => listeners.splice(listeners.indexOf(listener), 1);
}

export function leaveApp(): void {}
