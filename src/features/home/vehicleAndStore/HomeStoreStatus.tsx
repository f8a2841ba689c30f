import type { Store } from '@client/contract/vehicles/store';
import { StyleSheet, View } from 'react-native';
import { useStoreWorkingHours } from '@/features/stores/info/useStoreWorkingHours';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

const open = { text: 'Open', backgroundColor: palette.mediumGreen, color: palette.pure };
const closingSoon = { text: 'Closing Soon', backgroundColor: palette.orvaneYellow, color: palette.black };
const closed = { text: 'Closed', backgroundColor: palette.darkRed, color: palette.pure };

/** A badge that says whether the store is open now. */
export function HomeStoreStatus({ store }: { store: Store }) {
  const { isOpen, isClosingSoon } = useStoreWorkingHours(store);
  const whileOpen = isClosingSoon ? closingSoon : open;
  const { text, backgroundColor, color } = isOpen ? whileOpen : closed;
  return (
    <View style={[styles.badge, { backgroundColor }]}>
      <ScaledText style={[styles.text, { color }]}>{text}</ScaledText>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { paddingHorizontal: scale(8), borderRadius: scale(12) },
  text: { ...typography.captionDemi, textAlign: 'center' },
});
