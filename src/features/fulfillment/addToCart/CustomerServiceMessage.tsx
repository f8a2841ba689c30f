/*
 * Renders a centered sentence in which only the phone number is a link that starts the call to
 * customer service.
 */
import { StyleSheet } from 'react-native';
import { callCustomerService, customerServiceNumber } from '@/core/actions/contactUtils';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

/**
 * The words around the number are string expressions because JSX would trim their outer spaces at
 * the line breaks.
 */
export const CustomerServiceMessage = () => (
  <ScaledText style={styles.message}>
    {'Please call '}
    <ScaledText accessibilityRole="link" onPress={callCustomerService} style={styles.number}>
      {customerServiceNumber}
    </ScaledText>
    {' for assistance.'}
  </ScaledText>
);

const styles = StyleSheet.create({
  message: { ...typography.body, marginHorizontal: scale(8), marginBottom: scale(8), textAlign: 'center' },
  number: { color: palette.blue, textDecorationLine: 'underline' },
});
