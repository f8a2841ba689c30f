import { type ReactNode, useContext, useLayoutEffect, useRef } from 'react';
import { Modal } from 'react-native';
import { dismissalTimeout } from '../modals/AnimatedModal';
import { ModalQueueContext } from '../modals/ModalQueue';

/** The longest wait for `onDismiss`, which comes only after the platform's own exit animation. */
const EXIT_TIMEOUT = 2 * dismissalTimeout;

interface Props {
  isOpen: boolean;
  /** The dialog's name for screen readers. */
  name?: string;
  animationType: 'slide' | 'fade';
  onClose: () => void;
  children: ReactNode;
}

/**
 * The modal of a picker. It opens at once, since the press that opens it shows that nothing covers the screen, and holds a
 * place in the queue until it has left: iOS would refuse to present another modal meanwhile.
 */
export function PickerModal({ isOpen, name, animationType, onClose, children }: Props) {
  const queue = useContext(ModalQueueContext);
  const endExit = useRef(() => {});

  useLayoutEffect(() => {
    if (!isOpen) return;
    // One for each opening, so that a late end of the last exit can't release this one.
    const place = {};
    queue.attachModal(place);
    return () => {
      if (!EXIT_TIMEOUT) return queue.detachModal(place);
      const release = () => {
        clearTimeout(timer);
        queue.detachModal(place);
      };
      const timer = setTimeout(release, EXIT_TIMEOUT);
      endExit.current = release;
    };
  }, [isOpen, queue]);

  return (
    <Modal
      accessibilityLabel={name}
      visible={isOpen}
      transparent
      animationType={animationType}
      onRequestClose={onClose}
      onDismiss={() => endExit.current()}
    >
      {children}
    </Modal>
  );
}
