const listeners: (() => boolean)[] = [];

// Escape plays the key. One that closes an open dialog never gets as far as the window.
addEventListener('keyup', ({ key }) => {
  if (key === 'Escape') listeners.toReversed().find((listener) => listener());
});

export function onBackKey(listener: () => boolean): () => void {
  listeners.push(listener);
  return () => listeners.splice(listeners.indexOf(listener), 1);
}
