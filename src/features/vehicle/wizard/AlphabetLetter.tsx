import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { inert } from '@/ui/controls/viewUtils';

const circleSize = scale(32);

interface Props {
  letter: string;
  /** Where the letter ends in the index. */
  bottom: number;
}

/** Shows the letter under the finger beside it. */
export const AlphabetLetter = ({ letter, bottom }: Props) => (
  <View {...inert(true)} style={[styles.bubble, { top: bottom - 1.5 * circleSize }]}>
    <ScaledText maxFontSizeScaleFactor={1.4} style={styles.letter}>
      {letter}
    </ScaledText>
  </View>
);

const styles = StyleSheet.create({
  bubble: {
    position: 'absolute',
    right: scale(40),
    alignItems: 'center',
    justifyContent: 'center',
    width: circleSize,
    height: circleSize,
    borderRadius: circleSize,
    // Points at the letter.
    borderBottomRightRadius: 0,
    backgroundColor: palette.orvaneRed,
    pointerEvents: 'none',
  },
  letter: { ...typography.label, color: palette.pure },
});
