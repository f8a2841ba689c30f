import { useCallback, useContext } from 'react';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { ModalQueueContext, type ModalReference } from './ModalQueue';

/** The place of one modal in the nearest queue. */
export function useModalManager(modal: ModalReference) {
  const queue = useContext(ModalQueueContext);
  const isOnTop = useValueObservable(() => queue.isOnTop(modal), [], false);
  const attachModal = useCallback(() => queue.attachModal(modal), [queue, modal]);
  const detachModal = useCallback(() => queue.detachModal(modal), [queue, modal]);
  return { attachModal, detachModal, isOnTop };
}
