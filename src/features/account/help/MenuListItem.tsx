import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Touchable } from '@/ui/controls/Touchable';

interface Props {
  label: string;
  /** A second line. */
  text?: string;
  right?: ReactNode;
  noBorder?: boolean;
  /** For a row without a label. */
  accessibilityLabel?: string;
  onPress?: () => void;
}

export function MenuListItem({ label, text, right, noBorder, accessibilityLabel, onPress }: Props) {
  const style = [styles.row, !text && styles.singleLine, noBorder && styles.noBorder];
  const content = (
    <>
      <View style={styles.texts}>
        <ScaledText style={typography.bodyDemi}>{label}</ScaledText>
        {!!text && <ScaledText style={styles.text}>{text}</ScaledText>}
      </View>
      {right}
    </>
  );
  // A row without an action isn't a button for screen readers, which then read both of its lines.
  if (!onPress) return <View style={style}>{content}</View>;
  return (
    <Touchable onPress={onPress} accessibilityLabel={label || accessibilityLabel} style={style}>
      {content}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    padding: scale(16),
    borderBottomWidth: scale(1),
    borderBottomColor: palette.lightGray,
  },
  // Larger text is taller than what stands beside it.
  singleLine: { alignItems: 'center' },
  noBorder: { borderBottomColor: palette.transparent },
  texts: { flex: 1, gap: scale(8) },
  text: { ...typography.small, color: palette.mediumVoid },
});
