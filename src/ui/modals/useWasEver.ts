import { useState } from 'react';

/**
 * Whether the condition holds or has ever held. For a modal or tray that is mounted when it first opens, which keeps its
 * code out of start-up, and then stays, so that it can leave the screen and finish what it began.
 */
export function useWasEver(condition: boolean): boolean {
  const [was, setWas] = useState(condition);
  if (condition && !was) setWas(true);
  return was;
}
