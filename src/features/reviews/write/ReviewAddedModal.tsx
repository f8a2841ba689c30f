import { QnASuccessModal } from '../questions/QnASuccessModal';

const stayOpen = () => {};

/** Confirms a review. */
export const ReviewAddedModal = (props: { isVisible: boolean; onClose: () => void }) => (
  <QnASuccessModal
    {...props}
    title="Review Added"
    message="Thank you! Your review is being processed and will appear shortly. Thanks for helping your fellow motorists."
    onBackdropPress={stayOpen}
  />
);
