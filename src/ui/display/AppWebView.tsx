import type { Ref } from 'react';
import { StyleSheet } from 'react-native';
import { WebView, type WebViewProps } from 'react-native-webview';

export type AppWebViewProps = WebViewProps & { ref?: Ref<WebView> };

/** A page of the web inside the app. */
export function AppWebView({ style, ...rest }: AppWebViewProps) {
  return <WebView {...rest} textZoom={100} style={[styles.page, style]} />;
}

// Not 1: fully opaque, a web view can crash Android while its screen moves.
const styles = StyleSheet.create({ page: { opacity: 0.99 } });
