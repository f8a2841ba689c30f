import { StyleSheet } from 'react-native';
import { callCustomerService, customerServiceNumber } from '@/core/actions/contactUtils';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { identityPageStyle } from '../signIn/identityStyles';

/** The screen that says how to have the account deleted. */
export function CloseAccount() {
  return (
    <ScreenLayout
      withScrollView
      header={<CustomHeader title="Delete Your Account" />}
      style={identityPageStyle}
    >
      <ScaledText accessibilityRole="header" style={typography.bodyDemi}>
        Delete Your Account
      </ScaledText>
      <ScaledText style={styles.text}>
        {'Please contact Customer Care\u00a0'}
        <ScaledText accessibilityRole="link" onPress={callCustomerService} style={styles.number}>
          {customerServiceNumber}
        </ScaledText>
        {'\u00a0to delete your Orvane Auto Parts account.'}
      </ScaledText>
    </ScreenLayout>
  );
}

const styles = StyleSheet.create({
  text: { ...typography.small, marginTop: scale(8), color: palette.mediumVoid },
  number: { ...typography.small, color: palette.blue, textDecorationLine: 'underline' },
});
