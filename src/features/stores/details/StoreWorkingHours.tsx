import type { HoursByDate, Store } from '@client/contract/vehicles/store';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { useCurrentTime } from '@/core/device/useCurrentTime';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { getComingDays, toAmericanHourClock, weekday } from '../info/storeWorkingHours';
import { useStoreWorkingHours } from '../info/useStoreWorkingHours';

const describeHours = (day: HoursByDate) =>
  day.isClosed ? 'Closed' : `${toAmericanHourClock(day.open)} - ${toAmericanHourClock(day.close)}`;

/** Whether a store is open now, and its hours for the coming week, today first. */
export function StoreWorkingHours({ store, style }: { store: Store; style?: StyleProp<ViewStyle> }) {
  const now = useCurrentTime();
  const { isOpen } = useStoreWorkingHours(store);
  const hasLargeText = useFontSizeScaleFactor() > 1;
  const status = isOpen ? 'Open' : 'Closed';
  return (
    <View style={style}>
      <View style={styles.header}>
        <ScaledText accessibilityRole="header" style={typography.bodyBold}>
          Store Hours
        </ScaledText>
        <View accessible role="group" accessibilityLabel={`Store is currently ${status}`}>
          <Badge label={status} style={isOpen ? styles.open : styles.closed} />
        </View>
      </View>
      {getComingDays(now, store).map((day, index) => (
        <View key={day.date} accessible style={styles.row}>
          <ScaledText style={[styles.weekday, hasLargeText && styles.wideWeekday]}>
            {weekday(day.date)}
          </ScaledText>
          <ScaledText style={[styles.hours, index === 0 && styles.today]}>{describeHours(day)}</ScaledText>
        </View>
      ))}
    </View>
  );
}

const Badge = ({ label, style }: { label: string; style?: StyleProp<TextStyle> }) => (
  <ScaledText style={[styles.badge, style]}>{label}</ScaledText>
);

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  badge: {
    ...typography.smallDemi,
    lineHeight: scale(22),
    textTransform: 'uppercase',
    color: palette.lightGray,
  },
  open: { color: palette.orvaneGreen },
  closed: { color: palette.orvaneRed },
  row: { flexDirection: 'row', marginTop: scale(10) },
  weekday: { ...typography.smallDemi, width: scale(90), color: palette.darkVoid },
  wideWeekday: { width: scale(120) },
  hours: { ...typography.small, flex: 1, fontWeight: FontWeight.Book, color: palette.lightVoid },
  today: { fontWeight: FontWeight.Demi, color: palette.darkVoid },
});
