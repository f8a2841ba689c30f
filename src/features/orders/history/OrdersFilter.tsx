import { StyleSheet, View } from 'react-native';
import { OrderFilter } from '@/core/orders/orderPeriods';
import { countOf } from '@/core/texts/countOf';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { headerShadow, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Picker } from '@/ui/controls/Picker';

interface Props {
  ordersCount: number;
  filter: OrderFilter;
  setFilter: (filter: OrderFilter) => void;
  isLoading: boolean;
}

const periods = [
  { label: 'Past 6 months', value: OrderFilter.PastHalfYear },
  { label: '6 months to 1 year', value: OrderFilter.FromHalfToOneYear },
  { label: '1 year to 2 years', value: OrderFilter.FromOneToTwoYears },
  { label: '2 years to 5 years', value: OrderFilter.FromTwoToFiveYears },
  { label: 'All orders', value: OrderFilter.AllOrders },
];

export function OrdersFilter({ ordersCount, filter, setFilter, isLoading }: Props) {
  const count = countOf(ordersCount, 'Order');
  return (
    <View style={styles.strip}>
      <ScaledText style={styles.text}>{isLoading ? '' : count}</ScaledText>
      <Picker
        items={periods}
        selected={filter}
        onSelect={setFilter}
        accessibilityLabel="Orders Filtering"
        arrowColor={palette.pure}
        arrowContainerStyle={styles.arrow}
        textStyle={styles.text}
        style={styles.picker}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    ...headerShadow,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: scale(14),
    paddingBottom: scale(6),
    paddingHorizontal: scale(16),
    borderBottomLeftRadius: scale(16),
    borderBottomRightRadius: scale(16),
    backgroundColor: palette.orvaneVoid,
  },
  text: { ...typography.labelDemi, color: palette.pure },
  picker: { flexShrink: 1 },
  arrow: { right: 0 },
});
