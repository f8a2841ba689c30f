import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FontWeight } from '../base/fontFaces';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';

interface Props {
  title?: string;
  description?: string;
  contentStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A titled block with side margins. For one that opens and closes, see `CustomCollapsible`. */
export function Section({ title, description, contentStyle, children }: Props) {
  return (
    <View style={styles.section}>
      {!!title && (
        <ScaledText accessibilityRole="header" style={typography.bodyBold}>
          {title}
        </ScaledText>
      )}
      {!!description && <ScaledText style={styles.description}>{description}</ScaledText>}
      <View style={contentStyle}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { marginHorizontal: scale(16) },
  description: {
    ...typography.small,
    maxWidth: scale(230),
    fontWeight: FontWeight.Book,
    color: palette.mediumVoid,
  },
});
