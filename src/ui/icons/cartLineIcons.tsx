/*
 * Small signs for lines of a cart, plus the picture for an empty one. Glyphs of the line set go
 * through `line`, mostly in dark green, and the rest are drawn by hand with `drawing`. In the
 * filled drawings the `color` prop changes one part, and the other colours are fixed from the
 * palette.
 */
import BadgeDollarSign from 'lucide-react-native/icons/badge-dollar-sign';
import BadgePercent from 'lucide-react-native/icons/badge-percent';
import Boxes from 'lucide-react-native/icons/boxes';
import Recycle from 'lucide-react-native/icons/recycle';
import Tag from 'lucide-react-native/icons/tag';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import { Circle, Path, Rect } from 'react-native-svg';
import { palette } from '../base/palette';
import { drawing, line, stroke } from './drawIcon';

export const BundleBoxIcon = line(Boxes, palette.customDarkGreen);
export const LabelTagIcon = line(Tag, palette.customDarkGreen);
export const SaleIcon = line(BadgePercent, palette.customDarkGreen);
export const RecycleIcon = line(Recycle, palette.customDarkGreen);
export const RebateIcon = line(BadgeDollarSign, palette.customDarkGreen);
export const HazardIcon = line(TriangleAlert, palette.orvaneVoid);

/**
 * The tag and the slash across it are one path, so they take the same colour and stroke.
 */
export const ScratchedLabelTagIcon = drawing(
  (color) => <Path d="M3 3h8.5l10 10-8.5 8.5-10-10zM22 2 2 22" stroke={color} {...stroke} />,
  palette.orvaneVoid,
);

/**
 * `color` fills the disc; the plus stays dark, so a dark `color` would hide it.
 */
export const AddOnYellowIcon = drawing(
  (color) => (
    <>
      <Circle cx={12} cy={12} r={11} fill={color} />
      <Path d="M12 7.5v9M7.5 12h9" stroke={palette.orvaneVoid} {...stroke} strokeWidth={1.75} />
    </>
  ),
  palette.orvaneYellow,
);

/** The loyalty programme's initial, where its full logo would be too wide. */
export const VelmoraMark = drawing(
  (color) => (
    <>
      <Rect width={36} height={24} rx={4} fill={palette.orvaneBlack} />
      <Path d="m12.5 6.5 5.5 11 5.5-11" stroke={color} {...stroke} strokeWidth={2.5} />
    </>
  ),
  palette.orvaneYellow,
  '0 0 36 24',
);

/**
 * Later shapes cover earlier ones: the pale disc, the basket's fill, then the outline, which
 * repeats the basket's corners so that its line lies over the edge of the fill. Move the basket in
 * both paths together. The grid is 120 wide, so at the default size of 24 the line of 4 shrinks to
 * 0.8; pass a larger size.
 */
export const EmptyCartPicture = drawing(
  (color) => (
    <>
      <Circle cx={60} cy={60} r={58} fill={palette.orvaneYellowLight} />
      <Path d="M39 45h52l-7 27H45z" fill={color} />
      <Path
        d="M24 35h12l11 47h36M39 45h52l-7 27H45"
        stroke={palette.orvaneVoid}
        {...stroke}
        strokeWidth={4}
      />
      <Circle cx={52} cy={92} r={4.5} fill={palette.orvaneVoid} />
      <Circle cx={78} cy={92} r={4.5} fill={palette.orvaneVoid} />
    </>
  ),
  palette.orvaneYellow,
  '0 0 120 120',
);
