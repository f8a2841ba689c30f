import type { Store } from '@client/contract/vehicles/store';
import { StyleSheet } from 'react-native';
import { callPhone } from '@/core/actions/contactUtils';
import { formatStorePhone } from '@/core/texts/phoneUtils';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';

interface Props {
  store: Pick<Store, 'phone'>;
  onCallStore?: () => void;
}

/** "Call ... to order.", for use inside a text. */
export function StorePhone({ store: { phone }, onCallStore }: Props) {
  if (!phone) return null;
  const formatted = formatStorePhone(phone);
  const call = () => {
    onCallStore?.();
    callPhone(phone);
  };
  return (
    <ScaledText>
      {'Call '}
      <ScaledText
        accessibilityRole="link"
        accessibilityLabel={`Phone Number ${formatted}`}
        onPress={call}
        style={styles.link}
      >
        {formatted}
      </ScaledText>
      {' to order.'}
    </ScaledText>
  );
}

const styles = StyleSheet.create({ link: { color: palette.lightBlue, textDecorationLine: 'underline' } });
