import { type Ref, useReducer } from 'react';
import { StyleSheet } from 'react-native';
import { WebView, type WebViewProps } from 'react-native-webview';

export type AppWebViewProps = WebViewProps & {
  ref?: Ref<WebView>;
  /** The phone has ended the page's process to save memory, mostly in the background, and the page loads anew. */
  onRestart?: () => void;
};

/** A page that ends its own process, such as one too large for the phone, would load anew without end. */
const MAX_RESTARTS = 10;

/** The library passes every URL outside its whitelist, whatever the scheme, to the system without asking. */
const everyOrigin = ['*'];

/** A web page inside the app. `onShouldStartLoadWithRequest` is called for every URL, not only web ones. */
export function AppWebView({ style, onRestart, ...rest }: AppWebViewProps) {
  // A view whose process has ended stays blank for good.
  const [round, countRound] = useReducer((count: number) => count + 1, 0);
  const restart = () => {
    if (round < MAX_RESTARTS) countRound();
    onRestart?.();
  };
  return (
    <WebView
      key={round}
      onContentProcessDidTerminate={restart}
      onRenderProcessGone={restart}
      originWhitelist={rest.onShouldStartLoadWithRequest && everyOrigin}
      // Otherwise Android tells any page the position that the shopper shares with the app, without asking.
      geolocationEnabled={false}
      {...rest}
      textZoom={100}
      style={[styles.page, style]}
    />
  );
}

// Not 1: fully opaque, a web view can crash Android while its screen moves.
const styles = StyleSheet.create({ page: { opacity: 0.99 } });
