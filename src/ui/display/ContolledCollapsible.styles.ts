import { StyleSheet } from 'react-native';
import { FontWeight } from '../base/fontFaces';
import { palette } from '../base/palette';
import { generateHitSlop, scale } from '../base/scale';
import { typography } from '../base/typography';

export const chevronIconWidth = scale(16);
export const chevronIconHeight = scale(10);
export const hitSlop = { ...generateHitSlop(0), right: chevronIconWidth };

export const ContolledCollapsibleStyles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: scale(16),
  },
  titleBlock: { flexShrink: 1 },
  title: { ...typography.bodyDemi, textTransform: 'capitalize' },
  description: {
    ...typography.label,
    maxWidth: scale(230),
    fontWeight: FontWeight.Book,
    color: palette.mediumVoid,
  },
  content: { paddingBottom: scale(16) },
  withSmallVerticalMargin: { marginVertical: scale(8) },
  expiringSoon: {
    ...typography.caption,
    fontWeight: FontWeight.Book,
    color: palette.darkRed,
  },
});
