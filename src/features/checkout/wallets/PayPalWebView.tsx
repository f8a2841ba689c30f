import { useMemo } from 'react';
import type { ShouldStartLoadRequest } from 'react-native-webview/lib/WebViewTypes';
import { LinkingService } from '@/core/actions/LinkingService';
import { logger } from '@/core/api/logger';
import { parseUrl } from '@/core/texts/parseUrl';
import { AppWebView, type AppWebViewProps } from '@/ui/display/AppWebView';

/** PayPal's script refuses to run on a page without an origin. */
const baseUrl = 'https://localhost';

/** Any web page may load, since PayPal passes through banks' own. Links such as "tel:" go to the phone, if they are safe. */
function shouldLoad({ url, isTopFrame }: ShouldStartLoadRequest) {
  if (isTopFrame === false || /^(https?|about)$/.test(parseUrl(url).scheme ?? '')) return true;
  LinkingService.openUrl(url).catch((error) => logger.warn('Error opening a link from PayPal', error));
  return false;
}

/** A web view for one of the pages of `payPalPages`. */
export function PayPalWebView({ html, ...rest }: Omit<AppWebViewProps, 'source'> & { html: string }) {
  const source = useMemo(() => ({ html, baseUrl }), [html]);
  return (
    <AppWebView
      source={source}
      javaScriptEnabled
      // Links to a new window load in place, as they do on iOS. Android would open a window that nobody sees.
      setSupportMultipleWindows={false}
      showsVerticalScrollIndicator={false}
      startInLoadingState
      onShouldStartLoadWithRequest={shouldLoad}
      {...rest}
    />
  );
}
