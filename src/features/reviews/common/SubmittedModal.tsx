import { useNavigation } from '@react-navigation/native';
import { CheckmarkCircleOutlined } from '@/ui/icons/commonIcons';
import { InformativeModal } from '@/ui/modals/InformativeModal';

interface Props {
  title: string;
  message: string;
  isVisible: boolean;
  onClose: () => void;
  ignoresBackdrop?: boolean;
}

const stayOpen = () => {};

/** Confirms a review, a question or an answer. Closing it also closes the form's screen. */
export function SubmittedModal({ onClose, ignoresBackdrop = false, ...rest }: Props) {
  const navigation = useNavigation();
  return (
    <InformativeModal
      {...rest}
      centerText
      HeaderIcon={CheckmarkCircleOutlined}
      primaryButton={{ text: 'Continue', onPress: onClose }}
      onClose={onClose}
      onBackdropPress={ignoresBackdrop ? stayOpen : onClose}
      modalDidHide={() => navigation.goBack()}
    />
  );
}
