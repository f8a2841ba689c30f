import { type ReactNode, useState } from 'react';
import { ModalQueue, ModalQueueContext } from './ModalQueue';

/** Shows its descendants' modals one at a time. Each modal is in turn a provider for the modals inside it. */
export function ActiveModalProvider({ children }: { children: ReactNode }) {
  const [queue] = useState(() => new ModalQueue());
  return <ModalQueueContext value={queue}>{children}</ModalQueueContext>;
}
