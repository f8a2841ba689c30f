import { NavigationContext } from '@react-navigation/native';
import { useContext } from 'react';
import { Platform } from 'react-native';
import { APIClient } from '@/core/api/APIClient';
import { useBehaviorSubject } from '@/core/streams/useBehaviorSubject';
import { leaveApp, pressBackKey } from '@/platform/system/backKey';
import { palette } from '../base/palette';
import { backdropOpacity } from '../base/scale';
import { CustomModal } from '../modals/CustomModal';
import { LoadingMessage, type LoadingMessageProps } from './LoadingMessage';

interface Props {
  isLoading: boolean;
  message?: string;
  backdropColor?: string;
  /**
   * Something is being saved, so there is no way back. Otherwise Android's back key and the header's back arrow work as if
   * nothing covered the screen.
   */
  mustFinish?: boolean;
}

/**
 * A spinner over the whole screen. Like every modal it waits for the one that is showing. Offline it makes way for the notice
 * that says so: what is being saved may go on only when the network is back.
 */
export function LoadingScreen({
  isLoading,
  message = '',
  backdropColor = palette.transparent,
  mustFinish = false,
}: Props) {
  const leave = useLeave();
  const onLeave = mustFinish ? undefined : leave;
  const { isInternetReachable } = useBehaviorSubject(APIClient.networkStateService.currentNetworkState$);
  return (
    <CustomModal
      isVisible={isLoading && isInternetReachable !== false}
      leavesWithScreen
      // On phones, the content says it.
      accessibilityLabel={Platform.OS === 'web' ? message || 'Loading' : undefined}
      backdropColor={backdropColor}
      backdropOpacity={backdropOpacity.full}
      animationIn="zoomIn"
      animationOut="none"
      onBackButtonPress={onLeave}
      style={style}
    >
      {/* The modal itself goes a moment later, and would show it over what has loaded. */}
      {isLoading && <Content message={message} onLeave={onLeave} />}
    </CustomModal>
  );
}

/** Does what the back key does on the screen; outside any, it leaves the app. */
function useLeave() {
  const navigation = useContext(NavigationContext);
  return () => {
    if (navigation && pressBackKey()) return;
    if (navigation?.canGoBack()) navigation.goBack();
    else leaveApp();
  };
}

// Behind this wrapper the spinner's code is not evaluated until it shows.
const Content = (props: LoadingMessageProps) => <LoadingMessage {...props} />;

const style = { margin: 0 };
