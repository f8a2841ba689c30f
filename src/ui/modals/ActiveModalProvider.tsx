import { type ReactNode, useState } from 'react';
import { ModalQueue, ModalQueueContext } from './ModalQueue';

/** Lets one modal show at a time among those below it. Each modal is a provider to the modals in its own content. */
export function ActiveModalProvider({ children }: { children: ReactNode }) {
  const [queue] = useState(() => new ModalQueue());
  return <ModalQueueContext value={queue}>{children}</ModalQueueContext>;
}
