import { useState } from 'react';

/** Returns the props for a `Video` that loads nothing until its first play, and then stays loaded. */
export function usePlayback() {
  const [state, setState] = useState({ paused: true, videoStarted: false });
  return {
    ...state,
    onPlay: () => setState({ paused: false, videoStarted: true }),
    onPause: () => setState((last) => ({ ...last, paused: true })),
  };
}
