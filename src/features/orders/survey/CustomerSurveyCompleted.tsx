import { StyleSheet } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { RouteParams } from '@/core/navigation/routeParams';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { typography } from '@/ui/base/typography';
import { ThankYouLayout } from '../common/ThankYouLayout';
import { OrderConfirmationInformation } from '../confirmation/OrderConfirmationInformation';

type Survey = RouteParams['CustomerSurvey'];

const getTitle = (surveyType: Survey['surveyType']) =>
  surveyType === 'Delete Profile' ? 'Your Request Has Been Sent' : 'Thank You!';

function getSubText(surveyType: Survey['surveyType']) {
  if (surveyType === 'Delete Profile') return 'We are sorry to see you go.';
  return surveyType === 'Bug Report'
    ? 'Thank you for telling us about your experience. We will be taking care of this bug right away!'
    : 'Thank you for taking our survey. Your response is very important to us.';
}

const navigateToHome = () => NavigationService.navigate(Routes.Home());

export function CustomerSurveyCompleted({ surveyType, additionalInformation }: Survey) {
  const message = (
    <>
      <ScaledText style={styles.text}>{getSubText(surveyType)}</ScaledText>
      {surveyType === 'Checkout' && <OrderConfirmationInformation {...additionalInformation} />}
    </>
  );
  return (
    <ThankYouLayout
      title={getTitle(surveyType)}
      titleStyle={styles.title}
      message={message}
      onLeave={navigateToHome}
    />
  );
}

const styles = StyleSheet.create({
  title: { fontSize: scaleFont(28), lineHeight: scale(36) },
  text: {
    ...typography.body,
    fontWeight: FontWeight.Book,
    color: palette.mediumVoid,
    marginBottom: scale(16),
    textAlign: 'center',
  },
});
