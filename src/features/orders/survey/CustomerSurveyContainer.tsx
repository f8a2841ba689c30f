import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { WebView, WebViewMessageEvent, WebViewNavigation } from 'react-native-webview';
import type { ShouldStartLoadRequest } from 'react-native-webview/lib/WebViewTypes';
import { LinkingService } from '@/core/actions/LinkingService';
import { logger } from '@/core/api/logger';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { parseUrl } from '@/core/texts/parseUrl';
import { typography } from '@/ui/base/typography';
import { HeaderButton } from '@/ui/controls/HeaderButton';
import { AppWebView } from '@/ui/display/AppWebView';
import { commonStyles } from '@/ui/display/commonStyles';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { Loading } from '@/ui/screen/Loading';
import { useBackHandler } from '@/ui/screen/useBackHandler';
import { CustomerSurveyCompleted } from './CustomerSurveyCompleted';

// The survey service has no API: the buttons on its pages are all that shows how far the shopper is.
const pageScript = `(function () {
  var post = function (message) { window.ReactNativeWebView.postMessage(message); };
  var submitButton = function () { return document.getElementById('sg_SubmitButton'); };
  var backButton = function () { return document.getElementById('sg_BackButton'); };
  window.checkIfSurveyIsCompleted = function () { post(submitButton() ? 'error' : 'submit'); };
  window.checkIfCanGoBack = function () { if (!backButton()) post('cancel'); };
  window.goBack = function () { if (backButton()) backButton().click(); };
  if (submitButton()) submitButton().addEventListener('click', function () { post('click'); });
})(); true;`;

export function CustomerSurveyContainer() {
  const survey = useRouteParams('CustomerSurvey');
  const page = useRef<WebView>(null);
  const [isLoading, setIsLoading] = useState(false);
  // Not read from the state: a phone reports a failure and the page that shows it within one frame.
  const isSending = useRef<boolean>(false);
  const setIsSending = (value: boolean) => {
    isSending.current = value;
    setIsLoading(value);
  };
  const [isCompleted, setIsCompleted] = useState(false);
  // Only a page that has loaded runs the script.
  const canAnswer = useRef<boolean>(false);

  const navigation = useNavigation();
  const close = () => navigation.goBack();

  const handleBackKey = useStableCallback(() => {
    // The page before has no submit button either, and would pass for the closing one.
    setIsSending(false);
    if (canAnswer.current) page.current?.injectJavaScript('checkIfCanGoBack(); goBack(); true;');
    else close();
    return true;
  });
  useBackHandler(handleBackKey);

  if (isCompleted) return <CustomerSurveyCompleted {...survey} />;

  const onMessage = ({ nativeEvent: { data } }: WebViewMessageEvent) => {
    if (data === 'click') setIsSending(true);
    else if (data === 'error') setIsSending(false);
    else if (data === 'submit') setIsCompleted(true);
    else if (data === 'cancel') close();
  };
  const checkProgress = ({ navigationType }: WebViewNavigation) => {
    if (isSending.current && navigationType !== 'formsubmit')
      page.current?.injectJavaScript('checkIfSurveyIsCompleted(); true;');
  };
  const isSurveyPage = ({ url, isTopFrame }: ShouldStartLoadRequest) => {
    // Only iPhones ask about what a page embeds, such as a film or a check against robots.
    if (isTopFrame === false) return true;
    const { scheme, hostName } = parseUrl(url);
    return scheme === 'https' && hostName === parseUrl(survey.url).hostName;
  };
  const startOver = () => {
    canAnswer.current = false;
    setIsSending(false);
  };

  return (
    <Loading isLoading={isLoading} noUnmount style={commonStyles.pureBackground}>
      <CustomHeader
        title={survey.surveyType === 'Delete Profile' ? 'Delete Your Account' : 'Feedback on App'}
        centerTitle
        withBackButton={false}
        rightComponent={<CancelButton onPress={close} />}
      />
      <AppWebView
        ref={page}
        source={{ uri: survey.url }}
        startInLoadingState
        injectedJavaScript={pageScript}
        onShouldStartLoadWithRequest={isSurveyPage}
        onOpenWindow={({ nativeEvent }) => openOutside(nativeEvent.targetUrl)}
        onNavigationStateChange={checkProgress}
        onMessage={onMessage}
        onLoad={() => {
          canAnswer.current = true;
        }}
        onRestart={startOver}
        onError={startOver}
        onHttpError={startOver}
      />
    </Loading>
  );
}

/** For links that open a new window, such as the one to the privacy policy. */
const openOutside = (url: string) =>
  void LinkingService.openUrl(url).catch((error) =>
    logger.warn('Error opening a link from the survey', error),
  );

const CancelButton = ({ onPress }: { onPress: () => void }) => (
  <HeaderButton label="Cancel" onPress={onPress} textStyle={styles.cancel} />
);

const styles = StyleSheet.create({ cancel: { fontSize: typography.smallLabel.fontSize } });
