import { type ReactNode, useState } from 'react';
import { ModalQueue, ModalQueueContext } from './ModalQueue';

/** Shows its descendants' modals one at a time. Each modal is in turn a provider for the modals inside it. */
export function ActiveModalProvider({ children, isInModal }: { children: ReactNode; isInModal?: boolean }) {
  const [queue] = useState(() => new ModalQueue(isInModal));
  return <ModalQueueContext value={queue}>{children}</ModalQueueContext>;
}
