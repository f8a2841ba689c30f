/*
 * Draws the states of checkboxes, radio buttons and round markers from a few shared shapes. `box`
 * and `ring` make the empty control, and `chosen` adds a dot to a ring. Since the states of a
 * control have the same outline, changing state doesn't shift the layout.
 */
import Check from 'lucide-react-native/icons/check';
import { Circle, Path, Rect } from 'react-native-svg';
import { palette } from '../base/palette';
import { drawing, line, stroke } from './drawIcon';

/**
 * The stroke straddles the edge, so the square covers 1 to 23, just the default box of `drawing`.
 * A thicker border would be cut off.
 */
const box = (fill: string, border: string) => (
  <Rect x={2} y={2} width={20} height={20} rx={4} fill={fill} stroke={border} strokeWidth={2} />
);
export const CheckmarkIcon = line(Check, palette.orvaneVoid);

export const CheckboxIcon = drawing((color) => box(palette.pure, color), palette.mediumVoid);
export const CheckedCheckboxIcon = drawing(
  (color) => (
    <>
      {box(color, color)}
      <Path d="m7 12.5 3.5 3.5L17 8.5" stroke={palette.orvaneVoid} {...stroke} strokeWidth={2.5} />
    </>
  ),
  palette.orvaneYellow,
);
export const DisabledCheckboxIcon = drawing((color) => box(palette.lightGray, color), palette.mildGray);

/**
 * Radius 10 plus half the stroke makes 11, so the ring too reaches exactly from 1 to 23.
 */
const ring = (fill: string, border: string) => (
  <Circle cx={12} cy={12} r={10} fill={fill} stroke={border} strokeWidth={2} />
);
const chosen = (border: string, dot: string) => (
  <>
    {ring(palette.pure, border)}
    <Circle cx={12} cy={12} r={5.5} fill={dot} />
  </>
);
export const EmptyRadioButton = drawing((color) => ring(palette.pure, color), palette.mediumVoid);
/**
 * One `color` serves both the ring and the dot, while the gap between them stays white.
 */
export const SelectedRadioButton = drawing((color) => chosen(color, color), palette.orvaneVoid);
export const DisabledEmptyRadioButton = drawing((color) => ring(palette.lightGray, color), palette.mildGray);
export const DisabledSelectedRadioButton = drawing((color) => chosen(color, color), palette.mildGray);

/**
 * Fixes the fill and leaves the border to the `color` prop, the reverse of the checked checkbox,
 * whose fill follows it.
 */
const disc = (fill: string) => (color: string) => ring(fill, color);
export const EllipseFullIcon = drawing(disc(palette.orvaneYellow), palette.orvaneVoid);
export const EllipseFullDisabledIcon = drawing(disc(palette.mildGray), palette.lighterVoid);
export const EllipseEmptyIcon = drawing(disc(palette.pure), palette.orvaneVoid);
export const EllipseEmptyDisabledIcon = drawing(disc(palette.lightGray), palette.mildGray);
