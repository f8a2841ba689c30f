import { useEffect, useRef, useState } from 'react';
import { ActiveModalProvider } from './ActiveModalProvider';
import { AnimatedModal, type AnimatedModalProps } from './AnimatedModal';
import { useModalManager } from './useModalManager';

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
  useEffect(() => detachModal, [detachModal]);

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
