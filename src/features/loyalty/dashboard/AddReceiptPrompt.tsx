import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { callCustomerService } from '@/core/actions/contactUtils';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { BulletRow } from '@/ui/display/BulletRow';

function onAddReceiptPress() {
  AnalyticsService.trackGAEvent({
    category: EventCategory.VelmoraDashboard,
    action: 'add a receipt',
    label: 'click',
  });
  NavigationService.navigate(Routes.VelmoraAddReceipt());
}

/** The rules for claiming a purchase that is missing from a member's account. */
export const AddReceiptPrompt = memo(function AddReceiptPrompt() {
  return (
    <View style={styles.container}>
      <ScaledText style={typography.smallDemi}>Missing a recent purchase in your Velmora account?</ScaledText>
      <ScaledText style={styles.text}>
        All you need is the transaction details from your receipt and we will take care of the rest.
      </ScaledText>
      <ScaledText style={typography.smallDemi}>Please note:</ScaledText>
      <Rule>
        <ScaledText style={styles.text}>
          <ScaledText style={styles.strong}>MUST</ScaledText>&nbsp;be&nbsp;
          <ScaledText style={styles.strong}>3 days</ScaledText> or more after purchase date.
        </ScaledText>
      </Rule>
      <Rule>
        <ScaledText style={styles.text}>
          Purchase&nbsp;<ScaledText style={styles.strong}>MUST</ScaledText>&nbsp;have been within the
          last&nbsp;<ScaledText style={styles.strong}>45 days.</ScaledText>
        </ScaledText>
      </Rule>
      <Rule>
        <ScaledText style={styles.text}>
          You&nbsp;<ScaledText style={styles.strong}>MUST</ScaledText>&nbsp;have been a Velmora member at the
          time of purchase.
        </ScaledText>
      </Rule>
      <Rule>
        <ScaledText style={styles.text}>
          Can't find your receipt?&nbsp;
          <ScaledText accessibilityRole="link" onPress={callCustomerService} style={styles.link}>
            Contact Us
          </ScaledText>
        </ScaledText>
      </Rule>
      <ActionButton fullWidth color="secondary" onPress={onAddReceiptPress} containerStyle={styles.button}>
        Add Receipt
      </ActionButton>
    </View>
  );
});

const Rule = ({ children }: { children: ReactNode }) => (
  <BulletRow delimiter=" " bulletStyle={typography.small}>
    {children}
  </BulletRow>
);

const styles = StyleSheet.create({
  container: { gap: scale(8) },
  text: { ...typography.small, flexShrink: 1, fontWeight: FontWeight.Book },
  strong: { fontWeight: FontWeight.Demi },
  link: { color: palette.lightBlue, textDecorationLine: 'underline' },
  button: { marginTop: scale(8), borderRadius: scale(4) },
});
