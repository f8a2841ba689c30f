import { useCallback, useEffect, useReducer, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ShouldStartLoadRequest, WebViewMessageEvent } from 'react-native-webview/lib/WebViewTypes';
import { getTrackingId, isSearchUrl } from '@/core/actions/advicePageUrlHelpers';
import { useComplexViewTracking } from '@/core/analytics/useComplexViewTracking';
import { logger } from '@/core/api/logger';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useRestartOnFocus } from '@/core/streams/useRestartOnFocus';
import { defaultErrorMessage } from '@/core/texts/extractErrorMessage';
import { getSecureUrl, resolveUrl } from '@/core/texts/urlUtils';
import { phoneOS } from '@/platform/device/phone';
import { useOnAppStateChangeEffect } from '@/platform/runtime/useOnAppStateChangeEffect';
import { AppWebView } from '@/ui/display/AppWebView';
import { commonStyles } from '@/ui/display/commonStyles';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { TryAgain } from '@/ui/screen/TryAgain';
import { useContentLinks } from '../common/useContentLinks';
import { articleScript, readArticleMessage } from './articleScript';
import { contentPadding, PageHeader, PageUnavailable } from './pageParts';

/** The overlay also covers the back button, so a page that never reports must not keep it up for good. */
const LOAD_TIMEOUT_MS = 30_000;

/** An article of the website's "/r/" section, whose links open the app's own screens. */
export function AdvicePage() {
  const { pagePath, campaignData } = useRouteParams('AdvicePage');
  const pageUrl = resolveUrl(pagePath);
  const trackingId = getTrackingId(pagePath);
  useComplexViewTracking({ screen: trackingId, campaignData });
  const { followAsIs } = useContentLinks();

  const [status, setStatus] = useState<'loading' | 'shown' | 'failed' | 'missing'>('loading');
  const isLoading = status === 'loading';
  const fail = useCallback(
    (reason: string, outcome: 'failed' | 'missing' = 'failed') => {
      logger.error('Error loading advice page', { page: trackingId, reason });
      setStatus(outcome);
    },
    [trackingId],
  );
  const tryAgain = useCallback(() => setStatus((last) => (last === 'shown' ? last : 'loading')), []);
  // An iPhone stops the page while the shopper is away, but the time runs on.
  const [returns, countReturn] = useReducer((count: number) => count + 1, 0);
  useOnAppStateChangeEffect(['active'], () => {
    countReturn();
    tryAgain();
  });
  const restart$ = useRestartOnFocus();
  useEffect(() => {
    const restarts = restart$.subscribe(tryAgain);
    return () => restarts.unsubscribe();
  }, [restart$, tryAgain]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each return starts the time anew
  useEffect(() => {
    if (!isLoading) return undefined;
    const timer = setTimeout(() => fail('Timed out'), LOAD_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [isLoading, fail, returns]);

  const shouldLoad = (request: ShouldStartLoadRequest) => {
    const { url, isTopFrame } = request;
    // A search page that took its own load, or a redirect of it, for a new search would open itself without end.
    const isOwnLoad = url === pageUrl || (isLoading && isSearchUrl(pageUrl));
    if (url.startsWith('http:')) return false;
    if (/^(https|about):/.test(url) && (isOwnLoad || !isSearchSubmission(request))) return true;
    // What remains is a search, or meant for another app. An embedded frame may start neither.
    if (isTopFrame !== false) followAsIs(url);
    return false;
  };
  const receive = ({ nativeEvent }: WebViewMessageEvent) => {
    const message = readArticleMessage(nativeEvent);
    if (message?.type === 'link') followAsIs(getSecureUrl(message.href));
    else if (message) setStatus((last) => (last === 'loading' ? 'shown' : last));
  };

  return (
    <ScreenLayout header={<PageHeader />} style={{ container: commonStyles.pureBackground }}>
      <Loading isLoading={isLoading} noUnmount noUnmountStyle={styles.transparent}>
        {status === 'missing' ? (
          <View style={styles.missing}>
            <PageUnavailable />
          </View>
        ) : status === 'failed' ? (
          <TryAgain message={defaultErrorMessage} onPress={tryAgain} />
        ) : (
          <AppWebView
            testID="article"
            source={{ uri: pageUrl }}
            injectedJavaScript={articleScript}
            onMessage={receive}
            onShouldStartLoadWithRequest={shouldLoad}
            onError={({ nativeEvent }) => fail(nativeEvent.description)}
            onHttpError={({ nativeEvent: { statusCode } }) =>
              fail(`Status ${statusCode}`, statusCode === 404 ? 'missing' : 'failed')
            }
            onRestart={() => setStatus('loading')}
            allowsFullscreenVideo
            showsVerticalScrollIndicator={false}
          />
        )}
      </Loading>
    </ScreenLayout>
  );
}

/** Android doesn't say what caused a navigation. */
const isSearchSubmission = ({ url, loading, navigationType }: ShouldStartLoadRequest) =>
  isSearchUrl(url) && loading && (phoneOS === 'android' || navigationType === 'formsubmit');

const styles = StyleSheet.create({ transparent: { opacity: 0 }, missing: { padding: contentPadding } });
