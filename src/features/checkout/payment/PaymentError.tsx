import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { callCustomerService, customerServiceNumber } from '@/core/actions/contactUtils';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { TextButton } from '@/ui/controls/TextButton';
import type { IconImage } from '@/ui/icons/drawIcon';
import { AttentionCircleIcon } from '@/ui/icons/paymentIcons';
import type { PaymentErrorType } from '../common/paymentHelpers';
import { paymentErrorTexts } from './paymentErrorTexts';

const iconSize = scale(20);
const iconGap = scale(8);

interface Props {
  paymentErrorType: PaymentErrorType;
  /** Offers to call customer service. */
  withButton?: boolean;
  style?: StyleProp<ViewStyle>;
  Icon?: IconImage;
}

/** The box that says why a payment failed. */
export function PaymentError({
  paymentErrorType,
  withButton = true,
  style,
  Icon = AttentionCircleIcon,
}: Props) {
  const { title = 'Sorry, an unexpected error occurred', text } = paymentErrorTexts[paymentErrorType];
  const announced = useAnnouncement(`${title}. ${text}`);
  return (
    <View accessibilityLabel="Payment Error" {...announced} style={[styles.box, style]}>
      <View style={styles.titleRow}>
        <View style={styles.icon}>
          <Icon width={iconSize} height={iconSize} />
        </View>
        <ScaledText style={styles.title}>{title}</ScaledText>
      </View>
      <View style={styles.content}>
        <ScaledText style={typography.small}>{text}</ScaledText>
        {withButton && (
          <TextButton onPress={callCustomerService}>
            <ScaledText style={typography.small}>
              If you continue to get this error, please try another form of payment or call{' '}
              <ScaledText style={typography.smallBold}>{customerServiceNumber} </ScaledText>
              for help.
            </ScaledText>
          </TextButton>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    gap: scale(4),
    padding: scale(16),
    borderWidth: 1,
    borderColor: palette.lightGray,
    backgroundColor: palette.pure,
  },
  titleRow: { flexDirection: 'row', alignItems: 'flex-start', gap: iconGap },
  icon: { marginTop: scale(2) },
  title: { ...typography.bodyDemi, flex: 1 },
  content: { gap: scale(8), marginLeft: iconSize + iconGap },
});
