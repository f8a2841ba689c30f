import { useNavigation } from '@react-navigation/native';
import { CheckmarkCircleOutlined } from '@/ui/icons/commonIcons';
import { InformativeModal } from '@/ui/modals/InformativeModal';

const stayOpen = () => {};

/** Confirms a review. Closing it also closes the form's screen. */
export function ReviewAddedModal({ isVisible, onClose }: { isVisible: boolean; onClose: () => void }) {
  const navigation = useNavigation();
  return (
    <InformativeModal
      isVisible={isVisible}
      title="Review Added"
      message="Thank you! Your review is being processed and will appear shortly. Thanks for helping your fellow motorists."
      centerText
      HeaderIcon={CheckmarkCircleOutlined}
      primaryButton={{ text: 'Continue', onPress: onClose }}
      onClose={onClose}
      onBackdropPress={stayOpen}
      modalDidHide={() => navigation.goBack()}
    />
  );
}
