import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

interface Props {
  title: string;
  /** Follows the title on the same line, in a lighter weight. */
  subtitle?: string;
  containerStyle?: StyleProp<ViewStyle>;
}

/** The title of a content block, underlined by a bar. */
export const DividerWithTitle = ({ title, subtitle, containerStyle }: Props) => (
  <View style={[styles.container, containerStyle]}>
    <ScaledText accessibilityRole="header" style={styles.title}>
      {title.trim()}
      {!!subtitle && <ScaledText style={styles.subtitle}>{` ${subtitle.trim()}`}</ScaledText>}
    </ScaledText>
    <View style={styles.bar}>
      <View style={styles.accent} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  container: { marginBottom: scale(16) },
  title: { ...typography.title, marginBottom: scale(4) },
  subtitle: { fontWeight: FontWeight.Book },
  bar: { height: scale(3), backgroundColor: palette.grayer },
  accent: { width: scale(80), height: '100%', backgroundColor: palette.orvaneYellow },
});
