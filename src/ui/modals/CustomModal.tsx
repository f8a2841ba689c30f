import { useCallback, useContext, useEffect, useRef, useState } from 'react';
import { useIsInFront } from '@/core/navigation/useIsInFront';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { ActiveModalProvider } from './ActiveModalProvider';
import { AnimatedModal, type AnimatedModalProps, dismissalTimeout } from './AnimatedModal';
import { ModalQueueContext, type ModalReference } from './ModalQueue';

export type CustomModalProps = Omit<AnimatedModalProps, 'onHidden'> & {
  /** Runs once the modal has left the screen. Use it for anything that must not happen beneath the modal. */
  onModalHide?: () => void;
  /** Also closes while another screen covers its own. Without it, a modal that shows stays until it is hidden. */
  leavesWithScreen?: boolean;
};

/**
 * The app's modal. It shows when `isVisible` is true, its screen is in front and no older modal in its queue is on
 * screen. A closing modal keeps its place in the queue until its exit animation has ended.
 *
 * Close it with `isVisible`: unmounted while another modal is open inside it, it would stay on an iPhone, unseen but over the
 * whole app.
 */
export function CustomModal({ isVisible, onModalHide, leavesWithScreen = false, ...rest }: CustomModalProps) {
  const reference = useRef(null);
  const { attachModal, detachModal, isOnTop, isInModal } = useModalManager(reference);
  const [isRendered, setIsRendered] = useState(false);
  // iOS presents nothing from a covered screen, and the modal would keep its place for good.
  const isInFront = useIsInFront(isVisible) || isInModal;
  const isWanted = isVisible && (isInFront || (isRendered && !leavesWithScreen));
  const isShowing = isWanted && isOnTop;
  if (isShowing && !isRendered) setIsRendered(true);

  useEffect(() => {
    if (isWanted) attachModal();
    // A modal that was never rendered has no exit to wait for.
    else if (!isOnTop || !isRendered) detachModal();
  }, [isWanted, isOnTop, isRendered, attachModal, detachModal]);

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
    <ActiveModalProvider isInModal>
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
  return { attachModal, detachModal, isOnTop, isInModal: queue.isInModal };
}
