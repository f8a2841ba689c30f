import { useCallback, useContext, useEffect, useRef, useState } from 'react';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { ActiveModalProvider } from './ActiveModalProvider';
import { AnimatedModal, type AnimatedModalProps, dismissalTimeout } from './AnimatedModal';
import { ModalQueueContext, type ModalReference } from './ModalQueue';

export type CustomModalProps = Omit<AnimatedModalProps, 'onHidden'> & {
  /** Runs once the modal has left the screen. Use it for anything that must not happen beneath the modal. */
  onModalHide?: () => void;
};

/**
 * The app's modal. It shows when `isVisible` is true and no older modal in its queue is on screen. A closing
 * modal keeps its place in the queue until its exit animation has ended.
 */
export function CustomModal({ isVisible, onModalHide, ...rest }: CustomModalProps) {
  const reference = useRef(null);
  const { attachModal, detachModal, isOnTop } = useModalManager(reference);
  const isShowing = isVisible && isOnTop;
  const [isRendered, setIsRendered] = useState(false);
  if (isShowing && !isRendered) setIsRendered(true);

  useEffect(() => {
    if (isVisible) attachModal();
    // A modal that was never rendered has no exit to wait for.
    else if (!isOnTop || !isRendered) detachModal();
  }, [isVisible, isOnTop, isRendered, attachModal, detachModal]);

  const wasRendered = useRef<boolean>(false);
  useEffect(() => {
    wasRendered.current = isRendered;
  });
  useEffect(
    () => () => {
      // A modal that is unmounted while on screen can't report its dismissal any more.
      if (wasRendered.current && dismissalTimeout) setTimeout(detachModal, dismissalTimeout);
      else detachModal();
    },
    [detachModal],
  );

  if (!isRendered) return null;
  return (
    <ActiveModalProvider>
      <AnimatedModal
        {...rest}
        isVisible={isShowing}
        onHidden={() => {
          setIsRendered(false);
          detachModal();
          onModalHide?.();
        }}
      />
    </ActiveModalProvider>
  );
}

/** Manages one modal's place in the nearest queue. */
function useModalManager(modal: ModalReference) {
  const queue = useContext(ModalQueueContext);
  const isOnTop = useValueObservable(() => queue.isOnTop(modal), [], false);
  const attachModal = useCallback(() => queue.attachModal(modal), [queue, modal]);
  const detachModal = useCallback(() => queue.detachModal(modal), [queue, modal]);
  return { attachModal, detachModal, isOnTop };
}
