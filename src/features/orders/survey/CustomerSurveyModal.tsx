import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { backdropOpacity, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { Icon } from '@/ui/controls/Icon';
import { ORVIconGray } from '@/ui/icons/brandMarks';
import { Dialog } from '@/ui/modals/Dialog';
import { useAfterHiding } from '@/ui/modals/useAfterHiding';
import { getOrderNumber, type OrderInfo } from '../common/orderInfo';

interface Props {
  isVisible: boolean;
  customerSurveyUrl: string;
  orderInfo: OrderInfo;
}

const track = (label: string) =>
  AnalyticsService.trackGAEvent({
    category: EventCategory.CartAndCheckout,
    action: 'customer survey request modal',
    label,
  });

/** The invitation to the checkout survey. It shows once: `isVisible` is only its starting state. */
export function CustomerSurveyModal({ isVisible, customerSurveyUrl, orderInfo }: Props) {
  const [isOpen, setIsOpen] = useState(isVisible);
  const [afterHiding, onHidden] = useAfterHiding();
  useEffect(() => {
    if (isOpen) track('modal viewed');
  }, [isOpen]);

  const answer = (accepts: boolean) => {
    if (!isOpen) return;
    track(accepts ? 'give feedback' : 'cancel');
    if (accepts) afterHiding(openSurvey);
    setIsOpen(false);
  };
  const cancel = () => answer(false);
  const openSurvey = () => {
    const additionalInformation = {
      orderId: getOrderNumber(orderInfo),
      orderTotal: orderInfo.grandTotal,
      confirmationEmail: orderInfo.billingAddress?.email1,
    };
    NavigationService.navigate(
      Routes.CustomerSurvey({ surveyType: 'Checkout', url: customerSurveyUrl, additionalInformation }),
    );
  };

  return (
    <Dialog
      isVisible={isOpen}
      accessibilityLabel="Customer survey"
      backdropColor={palette.black}
      backdropOpacity={backdropOpacity.semiFull}
      onClose={cancel}
      onModalHide={onHidden}
    >
      <View style={styles.logo}>
        <Icon Image={ORVIconGray} imageSize={logoSize} />
      </View>
      <ScrollView tabIndex={0} bounces={false} style={styles.texts} contentContainerStyle={styles.content}>
        <ScaledText accessibilityRole="header" style={styles.title}>
          Your Order has Been Placed
        </ScaledText>
        <ScaledText style={styles.text}>Thank you, you will receive a confirmation email</ScaledText>
        <ScaledText accessibilityRole="header" style={styles.title}>
          Enter to Win a $500 Gas Card!
        </ScaledText>
        <ScaledText style={styles.text}>
          {
            "Tell us about your experience today in our 1-minute survey and you'll qualify for a chance to win (one per month)."
          }
        </ScaledText>
      </ScrollView>
      <View style={styles.buttons}>
        <ActionButton onPress={() => answer(true)}>Give Feedback</ActionButton>
        <ActionButton color="secondary" onPress={cancel}>
          Cancel
        </ActionButton>
      </View>
    </Dialog>
  );
}

const logoSize = scale(90);

const styles = StyleSheet.create({
  logo: { alignSelf: 'center', marginTop: -logoSize / 2 },
  // The browser focuses it first, and would frame it like a control.
  texts: { outlineStyle: 'solid', outlineWidth: 0 },
  content: { gap: scale(8), padding: scale(16), paddingBottom: 0 },
  buttons: { gap: scale(8), padding: scale(16), paddingTop: scale(8) },
  title: { ...typography.title, textAlign: 'center' },
  text: { ...typography.body, marginBottom: scale(12), textAlign: 'center' },
});
