import type { Store } from '@client/contract/vehicles/store';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { typography } from '@/ui/base/typography';
import { storeInfoHint } from './storeInfoHint';
import { useStoreWorkingHours } from './useStoreWorkingHours';

/** A line must not break before "AM". */
const keepTimeTogether = (hours: string) => hours.replace(/ (?=[AP]M$)/, '\u00a0');

interface Props {
  store: Store;
  style?: StyleProp<TextStyle>;
  /** The style of the hours alone. */
  labelStyle?: StyleProp<TextStyle>;
  maxFontSizeScaleFactor?: number;
}

/** Whether a store is open, and until or from when. */
export function WorkingTime({ store, style, labelStyle, maxFontSizeScaleFactor }: Props) {
  const { isOpen, openUntil, opensAt } = useStoreWorkingHours(store);
  const status = isOpen ? 'Open' : 'Closed';
  const opening = opensAt ? `Opens ${opensAt}` : '';
  return (
    <ScaledText
      numberOfLines={2}
      // Phones read the line as one, with this hint.
      accessibilityHint={storeInfoHint}
      maxFontSizeScaleFactor={maxFontSizeScaleFactor}
      style={[styles.text, style]}
    >
      <ScaledText
        accessibilityLabel={`Availability Status ${status}`}
        accessibilityHint={storeInfoHint}
        maxFontSizeScaleFactor={maxFontSizeScaleFactor}
        style={[styles.text, isOpen ? styles.open : styles.closed]}
      >
        {status}
      </ScaledText>
      {'\u00a0\u00a0'}
      <ScaledText
        accessibilityHint={storeInfoHint}
        maxFontSizeScaleFactor={maxFontSizeScaleFactor}
        style={[styles.text, styles.hours, labelStyle]}
      >
        {keepTimeTogether(isOpen ? `Until ${openUntil}` : opening)}
      </ScaledText>
    </ScaledText>
  );
}

const styles = StyleSheet.create({
  text: { ...typography.captionDemi, textTransform: 'uppercase' },
  open: { color: palette.orvaneGreen },
  closed: { color: palette.orvaneRed },
  hours: { color: palette.mediumVoid },
});
