import type { Ref } from 'react';
import { WebView as NativeWebView, type WebViewProps } from 'react-native-webview';
import { fromSandbox, routeSource, toSandbox } from './addresses';
import { serverOrigin } from './serverOrigin';

/** Runs in each page: its pictures, films and frames name their hosts by https addresses, too. */
const routeEmbedded = `for (const name of ['src', 'poster']) {
  for (const element of document.querySelectorAll('[' + name + ']:not(script)')) {
    if (/^https:/.test(element[name])) element[name] = element[name].replace('https:/', '${serverOrigin}/__sandbox');
  }
}`;

function routePage(source: WebViewProps['source']) {
  if (!source || !('html' in source)) return routeSource(source);
  // A page of an https origin may not load scripts from the development server.
  return { baseUrl: serverOrigin, html: source.html.replaceAll(/(?<=src=")https:[^"]*/g, toSandbox) };
}

const asMeant = <Page extends { url: string }>(page: Page) => ({ ...page, url: fromSandbox(page.url) });

/** Shows the sandbox's pages, while the app sees only the https addresses that it asked for. */
export function WebView(props: WebViewProps & { ref?: Ref<NativeWebView> }) {
  const {
    source,
    injectedJavaScript = '',
    onMessage,
    onNavigationStateChange,
    onShouldStartLoadWithRequest,
  } = props;
  return (
    <NativeWebView
      {...props}
      source={routePage(source)}
      injectedJavaScript={`${routeEmbedded}\n${injectedJavaScript}`}
      // Without a handler, iOS injects no script.
      onMessage={(event) => onMessage?.({ ...event, nativeEvent: asMeant(event.nativeEvent) })}
      onNavigationStateChange={(state) => onNavigationStateChange?.(asMeant(state))}
      onShouldStartLoadWithRequest={(request) => onShouldStartLoadWithRequest?.(asMeant(request)) ?? true}
    />
  );
}
