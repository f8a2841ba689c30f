/*
 * Draws an optional remote icon beside a heading and an optional line of text, for use as one
 * entry in a longer card.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { resolveUrl } from '@/core/texts/urlUtils';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { RemoteImage } from '@/ui/display/RemoteImage';

interface Props {
  /**
   * Used just to resolve the icon's address; the texts don't depend on it.
   */
  baseUrl?: string;
  icon?: string;
  heading: string;
  text?: string;
  /**
   * Applied after the row's own style, so it can replace the background, as the block with shaded
   * rows does.
   */
  containerStyle?: StyleProp<ViewStyle>;
}

/** A row of icon and text inside a card. */
export const CardItem = ({ baseUrl, icon, heading, text, containerStyle }: Props) => (
  <View style={[styles.row, containerStyle]}>
    {!!icon && <RemoteImage uri={resolveUrl(icon, baseUrl)} contentFit="cover" style={styles.icon} />}
    <View style={styles.texts}>
      <ScaledText style={typography.bodyDemi}>{heading}</ScaledText>
      {!!text && <ScaledText style={styles.text}>{text}</ScaledText>}
    </View>
  </View>
);

/**
 * The texts take all the width the icon leaves, so long ones wrap inside the row. Without an icon,
 * its margin goes too and the texts start at the row's padding.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', padding: scale(12), backgroundColor: palette.pure },
  icon: { width: scale(54), height: scale(54), marginRight: scale(8) },
  texts: { flex: 1 },
  text: { ...typography.small, fontWeight: FontWeight.Book, lineHeight: scale(22) },
});
