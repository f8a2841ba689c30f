import { useCallback, useContext, useEffect, useRef, useState } from 'react';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { ActiveModalProvider } from './ActiveModalProvider';
import { AnimatedModal, type AnimatedModalProps, dismissalTimeout } from './AnimatedModal';
import { ModalQueueContext, type ModalReference } from './ModalQueue';

export type CustomModalProps = Omit<AnimatedModalProps, 'onHidden'> & {
  /** Runs when the modal has left the screen: the place for what must not happen beneath it. */
  onModalHide?: () => void;
};

/**
 * The app's modal. It shows when it is wanted and no older one of its queue is on the screen; one that is asked to hide
 * keeps its place until its exit has ended.
 */
export function CustomModal({ isVisible, onModalHide, ...rest }: CustomModalProps) {
  const reference = useRef(null);
  const { attachModal, detachModal, isOnTop } = useModalManager(reference);
  const isShowing = isVisible && isOnTop;
  const [isDrawn, setIsDrawn] = useState(false);
  if (isShowing && !isDrawn) setIsDrawn(true);

  useEffect(() => {
    if (isVisible) attachModal();
    // One that never came to be drawn has no exit to wait for.
    else if (!isOnTop || !isDrawn) detachModal();
  }, [isVisible, isOnTop, isDrawn, attachModal, detachModal]);

  const wasDrawn = useRef<boolean>(false);
  useEffect(() => {
    wasDrawn.current = isDrawn;
  });
  useEffect(
    () => () => {
      // A modal that is unmounted while on screen can't report its dismissal any more.
      if (wasDrawn.current && dismissalTimeout) setTimeout(detachModal, dismissalTimeout);
      else detachModal();
    },
    [detachModal],
  );

  if (!isDrawn) return null;
  return (
    <ActiveModalProvider>
      <AnimatedModal
        {...rest}
        isVisible={isShowing}
        onHidden={() => {
          setIsDrawn(false);
          detachModal();
          onModalHide?.();
        }}
      />
    </ActiveModalProvider>
  );
}

/** The place of one modal in the nearest queue. */
function useModalManager(modal: ModalReference) {
  const queue = useContext(ModalQueueContext);
  const isOnTop = useValueObservable(() => queue.isOnTop(modal), [], false);
  const attachModal = useCallback(() => queue.attachModal(modal), [queue, modal]);
  const detachModal = useCallback(() => queue.detachModal(modal), [queue, modal]);
  return { attachModal, detachModal, isOnTop };
}
