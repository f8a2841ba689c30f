import { FontWeight } from './fontFaces';
import { palette } from './palette';
import { scale } from './scale';
import { scaleFont } from './scaleFont';

type NamedStyle = Readonly<{ fontWeight?: FontWeight; fontSize: number; color: string }>;

const label = (size: number): NamedStyle => ({ fontSize: scaleFont(size), color: palette.orvaneVoid });
const text = (size: number, lineHeight: number) => ({ ...label(size), lineHeight: scale(lineHeight) });
const demi = <Style>(style: Style) => ({ ...style, fontWeight: FontWeight.Demi }) as const;
const bold = <Style>(style: Style) => ({ ...style, fontWeight: FontWeight.Bold }) as const;

/**
 * The named text styles, all in `orvaneVoid` and of medium weight unless noted. Pass one to `ScaledText`, or spread it
 * first in a style and add what differs. A text nested in another should set only what it changes.
 *
 * @example message: { ...typography.body, textAlign: 'center', color: palette.mediumVoid }
 */
export const typography = {
  /** 24 on 32, bold. */
  headline: bold(text(24, 32)),
  /** 20 on 28, bold. */
  title: bold(text(20, 28)),
  /** 18 on 24, demi. */
  subtitle: demi(text(18, 24)),
  /** 16 on 24. */
  body: text(16, 24),
  bodyDemi: demi(text(16, 24)),
  /** 16 on 24, bold: the heading of a section. */
  bodyBold: bold(text(16, 24)),
  /** 14 on 20. */
  small: text(14, 20),
  smallDemi: demi(text(14, 20)),
  smallBold: bold(text(14, 20)),
  /** 12 on 16. */
  caption: text(12, 16),
  captionDemi: demi(text(12, 16)),
  captionBold: bold(text(12, 16)),

  // Labels keep the typeface's own line height: for buttons, and for inputs, whose text iOS shifts when given one.
  /** 16. */
  label: label(16),
  labelDemi: demi(label(16)),
  /** 14. */
  smallLabel: label(14),
  smallLabelDemi: demi(label(14)),
  /** 12. */
  captionLabel: label(12),
} as const;
