import type { Ref } from 'react';
import { StyleSheet } from 'react-native';
import { WebView, type WebViewProps } from 'react-native-webview';

export type AppWebViewProps = WebViewProps & { ref?: Ref<WebView> };

/** The library passes every URL outside its whitelist, whatever the scheme, to the system without asking. */
const everyOrigin = ['*'];

/** A web page inside the app. `onShouldStartLoadWithRequest` is called for every URL, not only web ones. */
export function AppWebView({ style, ...rest }: AppWebViewProps) {
  return (
    <WebView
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
