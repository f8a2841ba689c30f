/*
 * Signs for delivery methods, for changing a cart and for its results, most of them glyphs given a
 * colour by `line`. Where two exports share a glyph, the colour carries the state, as with the
 * grey van and the red pencil. The corner checkmarks are drawn by `cornerCheckmark`, which fixes
 * the tick's colour and leaves the triangle's open to the `color` prop.
 */
import Check from 'lucide-react-native/icons/check';
import CircleX from 'lucide-react-native/icons/circle-x';
import MapPinHouse from 'lucide-react-native/icons/map-pin-house';
import Minus from 'lucide-react-native/icons/minus';
import PackageX from 'lucide-react-native/icons/package-x';
import Pencil from 'lucide-react-native/icons/pencil';
import Plus from 'lucide-react-native/icons/plus';
import ShoppingCart from 'lucide-react-native/icons/shopping-cart';
import Trash from 'lucide-react-native/icons/trash';
import Truck from 'lucide-react-native/icons/truck';
import Van from 'lucide-react-native/icons/van';
import { Path } from 'react-native-svg';
import { palette } from '../base/palette';
import { drawing, line, stroke } from './drawIcon';

export const DeliveryTruckIcon = line(Truck, palette.orvaneVoid);
export const SameDayDeliveryIcon = line(Van, palette.orvaneVoid);
export const SameDayDeliveryUnavailableIcon = line(Van, palette.lighterVoid);
export const DeliveryLocationIcon = line(MapPinHouse, palette.orvaneVoid);
export const NotBuyableIcon = line(PackageX, palette.mediumVoid);
export const WhiteCartIcon = line(ShoppingCart, palette.pure);
export const PenIcon = line(Pencil, palette.orvaneVoid);
/**
 * The same pencil as `PenIcon`, so an error changes its colour and not its place.
 */
export const PenErrorIcon = line(Pencil, palette.darkRed);
export const MinusIcon = line(Minus, palette.orvaneVoid);
export const PlusIcon = line(Plus, palette.orvaneVoid);
export const TrashCanIcon = line(Trash, palette.orvaneVoid);
export const AddedIcon = line(Check, palette.customDarkGreen);
export const FailedIcon = line(CircleX, palette.orvaneRed);

/** For the top right corner of a selected box. */
const cornerCheckmark = (fill: string, tick: string) =>
  drawing(
    (color) => (
      <>
        <Path d="M0 0h24v24z" fill={color} />
        <Path d="m12.5 7 2.5 2.5 5-5.5" stroke={tick} {...stroke} strokeWidth={1.75} />
      </>
    ),
    fill,
    '0 0 24 24',
  );
/**
 * The triangle has its corners at (0, 0), (24, 0) and (24, 24), and the box shows the full grid so
 * that it meets the edges of the selected box; the default crop would cut off a unit all round.
 * The tick, from (12.5, 7) through (15, 9.5) to (20, 4), stays inside it.
 */
export const CornerCheckmarkIcon = cornerCheckmark(palette.neutralGray, palette.pure);
/**
 * The tick is dark here because white would hardly show on yellow.
 */
export const YellowCornerCheckmarkIcon = cornerCheckmark(palette.orvaneYellow, palette.orvaneVoid);
export const GrayCornerCheckmarkIcon = cornerCheckmark(palette.lighterVoid, palette.pure);
