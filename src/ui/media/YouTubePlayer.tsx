import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ShouldStartLoadRequest } from 'react-native-webview/lib/WebViewTypes';
import { useSelector } from 'react-redux';
import { getIsSyncing } from '@/core/store/identity';
import { hasUnsafeScheme, websiteUrl } from '@/core/texts/urlUtils';
import { phoneOS } from '@/platform/device/phone';
import { isAppActive } from '@/platform/runtime/isAppActive';
import { useOnAppStateChangeEffect } from '@/platform/runtime/useOnAppStateChangeEffect';
import { palette } from '../base/palette';
import { useAppActions } from '../base/useAppActions';
import { AppWebView } from '../display/AppWebView';

const EMBED_URL = 'https://www.youtube.com/embed/';

/** YouTube refuses to play in an embedded player whose request names no site. */
const headers = { Referer: websiteUrl };

interface Props {
  videoId: string;
  height: number;
  width?: number;
  selected: boolean;
}

/** YouTube's embedded player. */
export const YouTubePlayer = (props: Props) =>
  phoneOS === 'android' ? <PlayerWhileWatched {...props} /> : <EmbeddedPlayer {...props} />;

/** Android's web view keeps playing while hidden, so there the player is mounted only while it is visible. */
function PlayerWhileWatched(props: Props) {
  const isFocused = useIsFocused();
  const isSyncing = useSelector(getIsSyncing);
  const [isActive, setIsActive] = useState(isAppActive);
  useOnAppStateChangeEffect(['active', 'background'], (state) => setIsActive(state === 'active'));
  return isActive && props.selected && isFocused && !isSyncing ? <EmbeddedPlayer {...props} /> : null;
}

function EmbeddedPlayer({ videoId, height, width }: Props) {
  const { createAndExecuteAppAction } = useAppActions();
  const leave = (url: string) => {
    if (!hasUnsafeScheme(url)) createAndExecuteAppAction(url);
  };
  // Links out of the player, such as "Watch on YouTube", must not turn it into a small browser.
  const shouldLoad = ({ url, isTopFrame }: ShouldStartLoadRequest) => {
    if (isTopFrame === false || url.startsWith(EMBED_URL) || url === 'about:blank') return true;
    leave(url);
    return false;
  };
  return (
    <View style={{ height, width }}>
      <AppWebView
        testID="youtube"
        source={{ uri: `${EMBED_URL}${encodeURIComponent(videoId)}?playsinline=1&rel=0`, headers }}
        allowsFullscreenVideo
        allowsInlineMediaPlayback
        scrollEnabled={false}
        onShouldStartLoadWithRequest={shouldLoad}
        onOpenWindow={({ nativeEvent }) => leave(nativeEvent.targetUrl)}
        style={styles.page}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { backgroundColor: palette.black } });
