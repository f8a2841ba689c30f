import { useNavigation } from '@react-navigation/native';
import { CheckmarkCircleOutlined } from '@/ui/icons/commonIcons';
import { InformativeModal } from '@/ui/modals/InformativeModal';

interface Props {
  title: string;
  message: string;
  isVisible: boolean;
  onClose: () => void;
  /** `onClose` by default. */
  onBackdropPress?: () => void;
}

/** Confirms what a form has sent. Closing it in any way also closes the form's screen. */
export function QnASuccessModal(props: Props) {
  const navigation = useNavigation();
  return (
    <InformativeModal
      {...props}
      centerText
      HeaderIcon={CheckmarkCircleOutlined}
      primaryButton={{ text: 'Continue', onPress: props.onClose }}
      modalDidHide={() => navigation.goBack()}
    />
  );
}
