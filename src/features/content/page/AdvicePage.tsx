import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ShouldStartLoadRequest, WebViewMessageEvent } from 'react-native-webview/lib/WebViewTypes';
import { getTrackingId, isSearchUrl } from '@/core/actions/advicePageUrlHelpers';
import { useComplexViewTracking } from '@/core/analytics/useComplexViewTracking';
import { logger } from '@/core/api/logger';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { getSecureUrl, resolveUrl } from '@/core/texts/urlUtils';
import { phoneOS } from '@/platform/device/phone';
import { AppWebView } from '@/ui/display/AppWebView';
import { commonStyles } from '@/ui/display/commonStyles';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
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

  const [status, setStatus] = useState<'loading' | 'shown' | 'failed'>('loading');
  const isLoading = status === 'loading';
  const fail = useCallback(
    (reason: string) => {
      logger.error('Error loading advice page', { page: trackingId, reason });
      setStatus('failed');
    },
    [trackingId],
  );
  useEffect(() => {
    if (!isLoading) return undefined;
    const timer = setTimeout(() => fail('Timed out'), LOAD_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [isLoading, fail]);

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
        {status === 'failed' ? (
          <View style={styles.failure}>
            <PageUnavailable />
          </View>
        ) : (
          <AppWebView
            testID="article"
            source={{ uri: pageUrl }}
            injectedJavaScript={articleScript}
            onMessage={receive}
            onShouldStartLoadWithRequest={shouldLoad}
            onError={({ nativeEvent }) => fail(nativeEvent.description)}
            onHttpError={({ nativeEvent }) => fail(`Status ${nativeEvent.statusCode}`)}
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

const styles = StyleSheet.create({ transparent: { opacity: 0 }, failure: { padding: contentPadding } });
