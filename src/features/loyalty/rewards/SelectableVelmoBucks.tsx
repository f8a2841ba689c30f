import type { VelmoraCoupon } from '@client/contract/customer/loyalty';
import { StyleSheet, View } from 'react-native';
import { scale } from '@/ui/base/scale';
import { CenteredButton } from '@/ui/controls/CenteredButton';
import { Checkbox } from '@/ui/controls/Checkbox';
import { inaccessible } from '@/ui/controls/viewUtils';
import { VelmoBucks } from './VelmoBucks';
import { formatEndDate } from './velmoraCouponUtils';

interface Props {
  coupon: VelmoraCoupon;
  selected?: boolean;
  combineIneligible?: boolean;
  onPress?: () => void;
}

/** A reward with a checkbox. The card takes presses too, but screen readers reach only the checkbox. */
export function SelectableVelmoBucks({
  coupon,
  selected = false,
  combineIneligible = false,
  onPress,
}: Props) {
  const { title, description, endDate } = coupon;
  return (
    <View style={styles.row}>
      <Checkbox
        accessibilityLabel={title}
        accessibilityHint={`${description ? `${description}, ` : ''}Expires ${formatEndDate(endDate)}`}
        selected={selected}
        disabled={combineIneligible}
        onPress={onPress}
      />
      <CenteredButton {...inaccessible()} disabled={combineIneligible} onPress={onPress} style={styles.card}>
        <VelmoBucks coupon={coupon} selected={selected} combineIneligible={combineIneligible} hideButtons />
      </CenteredButton>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  card: { flex: 1, marginLeft: scale(16) },
});
