import type { Ref } from 'react';
import { StyleSheet } from 'react-native';
import { WebView, type WebViewProps } from 'react-native-webview';

export type AppWebViewProps = WebViewProps & { ref?: Ref<WebView> };

/** The library hands every address outside its whitelist, of whatever scheme, to the system without asking anybody. */
const everyOrigin = ['*'];

/** A page of the web inside the app. `onShouldStartLoadWithRequest` decides on every address, not only on web ones. */
export function AppWebView({ style, ...rest }: AppWebViewProps) {
  const originWhitelist = rest.onShouldStartLoadWithRequest && everyOrigin;
  return <WebView originWhitelist={originWhitelist} {...rest} textZoom={100} style={[styles.page, style]} />;
}

// Not 1: fully opaque, a web view can crash Android while its screen moves.
const styles = StyleSheet.create({ page: { opacity: 0.99 } });
