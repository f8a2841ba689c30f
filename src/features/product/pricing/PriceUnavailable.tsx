import { StyleSheet } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { typography } from '@/ui/base/typography';

export const PriceUnavailable = () => (
  <ScaledText style={styles.text}>Unable to load product price</ScaledText>
);

const styles = StyleSheet.create({ text: { ...typography.caption, color: palette.orvaneRed } });
