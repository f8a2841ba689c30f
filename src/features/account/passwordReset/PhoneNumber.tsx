import { StyleSheet, View } from 'react-native';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { PhoneIcon } from '@/ui/icons/storeIcons';

export const PHONE_ICON_SIZE = scale(18);

/** The number that a code goes to. */
export function PhoneNumber({ phoneNumber }: { phoneNumber?: string }) {
  return (
    <PrivacyWrapper privacy="encrypt">
      <View style={styles.row}>
        <Icon Image={PhoneIcon} imageSize={PHONE_ICON_SIZE} />
        <ScaledText style={typography.smallDemi}>{phoneNumber}</ScaledText>
      </View>
    </PrivacyWrapper>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scale(11),
    marginVertical: scale(32),
  },
});
