import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { ReferenceKey } from '@/core/config/ReferenceKey';
import { getAppConfigUrl } from '@/core/store/config';
import { Link } from '@/ui/base/Link';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import type { FormField } from '@/ui/forms/FormField';
import { rowStyles } from './profileStyles';
import { SwitchField } from './SwitchField';

interface Props {
  smsPreferenceField: FormField<boolean>;
  onValueChange: (value: boolean) => void;
}

const title = 'Receive Text Notifications';

export function TextNotificationPreference({ smsPreferenceField, onValueChange }: Props) {
  const termsUrl = useSelector(getAppConfigUrl(ReferenceKey.TERMS_VELMORA));
  const privacyUrl = useSelector(getAppConfigUrl(ReferenceKey.PRIVACY_POLICY));
  return (
    <View>
      <View style={[rowStyles.row, styles.row]}>
        <ScaledText style={rowStyles.title}>{title}</ScaledText>
        <SwitchField field={smsPreferenceField} onValueChange={onValueChange} accessibilityLabel={title} />
      </View>
      <View style={styles.texts}>
        <ScaledText style={rowStyles.text}>
          Send me auto-dialed reward related text messages in connection with Velmora Rewards. Message and
          data rates may apply.
        </ScaledText>
        <ScaledText style={rowStyles.text}>
          {'See\u00a0'}
          <Link href={termsUrl} style={styles.link}>
            Terms & Conditions
          </Link>
          {'\u00a0and \u00a0'}
          <Link href={privacyUrl} style={styles.link}>
            Privacy Policy.
          </Link>
        </ScaledText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { paddingBottom: scale(4) },
  texts: { width: '95%', gap: scale(4), paddingHorizontal: scale(16), paddingBottom: scale(16) },
  link: { ...typography.captionDemi, textDecorationLine: 'underline' },
});
