import { palette } from '../base/palette';
import { backdropOpacity } from '../base/scale';
import { CustomModal } from '../modals/CustomModal';
import { LoadingMessage } from './LoadingMessage';

type LoadingScreenProps = {
  isLoading: boolean;
  message?: string;
  backdropColor?: string;
  /** Android's back key. A call can take a minute, so whatever may be left while it loads should pass it. */
  onBackButtonPress?: () => void;
};

/** A spinner over the whole screen. Like every modal it waits for the one that is showing. */
export function LoadingScreen({
  isLoading,
  message = '',
  backdropColor = palette.transparent,
  onBackButtonPress,
}: LoadingScreenProps) {
  return (
    <CustomModal
      isVisible={isLoading}
      accessibilityLabel={message || 'Loading'}
      backdropColor={backdropColor}
      backdropOpacity={backdropOpacity.full}
      animationIn="zoomIn"
      animationOut="zoomOut"
      onBackButtonPress={onBackButtonPress}
    >
      <Content message={message} />
    </CustomModal>
  );
}

// Behind this wrapper the spinner's code is not evaluated until it shows.
const Content = ({ message }: { message: string }) => <LoadingMessage message={message} />;
