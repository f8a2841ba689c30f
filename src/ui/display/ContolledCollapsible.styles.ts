import { StyleSheet } from 'react-native';
import { FontWeight } from '../base/fontFaces';
import { palette } from '../base/palette';
import { generateHitSlop, scale } from '../base/scale';
import { scaleFont } from '../base/scaleFont';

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
  title: {
    fontSize: scaleFont(16),
    fontWeight: FontWeight.Demi,
    lineHeight: scale(24),
    textTransform: 'capitalize',
    color: palette.orvaneVoid,
  },
  description: {
    maxWidth: scale(230),
    fontSize: scaleFont(16),
    fontWeight: FontWeight.Book,
    color: palette.mediumVoid,
  },
  content: { paddingBottom: scale(16) },
  withSmallVerticalMargin: { marginVertical: scale(8) },
  expiringSoon: {
    marginLeft: scale(8),
    fontSize: scaleFont(12),
    fontWeight: FontWeight.Book,
    lineHeight: scale(16),
    color: palette.darkRed,
  },
});
