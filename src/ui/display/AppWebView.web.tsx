import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { WebView } from 'react-native-webview';
import type {
  WebViewErrorEvent,
  WebViewHttpErrorEvent,
  WebViewMessageEvent,
  WebViewNavigation,
  WebViewNavigationEvent,
} from 'react-native-webview/lib/WebViewTypes';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { palette } from '../base/palette';
import type { AppWebViewProps } from './AppWebView';

type Frame = HTMLIFrameElement & { receive?: (data: string) => void };
type Page = Window & { eval: (script: string) => void };

// Lets the page post messages to the app, as on a phone.
const BRIDGE = 'window.ReactNativeWebView = { postMessage: (data) => frameElement.receive(String(data)) };';

const LONGEST_LOAD = 10_000;

/** Loads other hosts' pages from the sandbox directly: the service worker doesn't see a frame's requests. */
const toSandbox = (address: string) => {
  const { origin, host, pathname, search, hash } = new URL(address, location.href);
  return origin === location.origin ? address : `/__sandbox/${host}${pathname}${search}${hash}`;
};
const fromSandbox = (address: string) => address.replace(`${location.origin}/__sandbox/`, 'https://');

/** The preview's web view: a frame that runs scripts, forwards messages and asks before following links. */
export function AppWebView({
  ref,
  source,
  style,
  startInLoadingState,
  injectedJavaScript,
  onError,
  onHttpError,
  onLoad,
  onLoadEnd,
  onMessage,
  onNavigationStateChange,
  onShouldStartLoadWithRequest,
  testID,
}: AppWebViewProps) {
  const frame = useRef<Frame>(null);
  const [isLoading, setIsLoading] = useState(true);
  const getPage = () => frame.current?.contentWindow as Page;
  const getState = (): WebViewNavigation => ({
    url: fromSandbox(getPage().location.href),
    title: getPage().document.title,
    loading: false,
    canGoBack: false,
    canGoForward: false,
    lockIdentifier: 0,
    navigationType: 'other',
  });

  useImperativeHandle(
    ref,
    () =>
      ({
        injectJavaScript: (script) => getPage().eval(script),
        reload: () => getPage().location.reload(),
      }) as WebView,
  );
  const connect = (element: Frame | null) => {
    frame.current = element;
    if (!element) return;
    element.receive = (data) => {
      const nativeEvent = { ...getState(), data } as WebViewMessageEvent['nativeEvent'];
      onMessage?.({ nativeEvent } as WebViewMessageEvent);
    };
  };

  const follow = (url: string, navigationType: 'click' | 'formsubmit') => {
    const request = { ...getState(), url, navigationType, loading: true, isTopFrame: true };
    if (onShouldStartLoadWithRequest?.(request) ?? true) getPage().location.href = toSandbox(url);
  };
  const fail = useStableCallback(() => {
    setIsLoading(false);
    onError?.({ nativeEvent: { description: 'The page could not be loaded' } } as WebViewErrorEvent);
  });
  useEffect(() => {
    if (!isLoading) return;
    // The browser says nothing of a page whose connection breaks halfway.
    const timer = setTimeout(fail, LONGEST_LOAD);
    return () => clearTimeout(timer);
  }, [isLoading]);
  const prepare = () => {
    // The browser's error page has another origin, so its document is inaccessible.
    if (!frame.current?.contentDocument) return fail();
    const page = getPage();
    const { document } = page;
    const [timing] = page.performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
    const statusCode = timing?.responseStatus ?? 0;
    if (statusCode >= 400)
      onHttpError?.({ nativeEvent: { ...getState(), statusCode } } as unknown as WebViewHttpErrorEvent);
    if (page.location.protocol.startsWith('http')) {
      // Links lead to the page's own host, not to that of the preview.
      const base = document.createElement('base');
      base.href = fromSandbox(page.location.href);
      document.head.prepend(base);
    }
    document.addEventListener('click', (press) => {
      const link = (press.target as Element).closest('a');
      if (press.defaultPrevented || !link?.href) return;
      press.preventDefault();
      follow(link.href, 'click');
    });
    document.addEventListener('submit', (sending) => {
      const form = sending.target as HTMLFormElement;
      if (sending.defaultPrevented || form.method !== 'get') return;
      sending.preventDefault();
      const query = new URLSearchParams();
      new FormData(form).forEach((value, name) => {
        query.append(name, String(value));
      });
      follow(`${form.action}?${query}`, 'formsubmit');
    });
    page.eval(BRIDGE);
    if (injectedJavaScript) page.eval(injectedJavaScript);
    setIsLoading(false);
    const event = { nativeEvent: getState() } as WebViewNavigationEvent;
    onLoad?.(event);
    onLoadEnd?.(event);
    onNavigationStateChange?.(getState());
  };

  let content: { srcDoc?: string; src?: string } = {};
  if (source && 'html' in source) {
    const base = source.baseUrl ? `<base href="${source.baseUrl}">` : '';
    content = { srcDoc: `${base}<script>${BRIDGE}</script>${source.html}` };
  } else if (source && 'uri' in source) {
    content = { src: toSandbox(source.uri) };
  }
  return (
    <View testID={testID} style={[styles.box, style]}>
      <iframe ref={connect} title="Page" {...content} onLoad={prepare} style={frameStyle} />
      {startInLoadingState && isLoading && (
        <ActivityIndicator
          accessibilityLabel="Loading"
          color={palette.darkGray}
          style={StyleSheet.absoluteFill}
        />
      )}
    </View>
  );
}

const frameStyle = { flex: 1, border: 0 };
const styles = StyleSheet.create({ box: { flex: 1, overflow: 'hidden' } });
