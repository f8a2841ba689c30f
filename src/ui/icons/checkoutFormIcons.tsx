/*
 * Icons for forms, several with a disabled twin in a paler colour. Twins share their glyph or
 * drawing and their box, so switching state doesn't move or resize the picture.
 */
import House from 'lucide-react-native/icons/house';
import Pencil from 'lucide-react-native/icons/pencil';
import ShoppingCart from 'lucide-react-native/icons/shopping-cart';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import UserRoundPlus from 'lucide-react-native/icons/user-round-plus';
import { Circle, Path } from 'react-native-svg';
import { palette } from '../base/palette';
import { drawing, line, stroke } from './drawIcon';

/**
 * Takes the disc's fill first and returns the function that `drawing` expects, so the icon's
 * `color` prop reaches the plus and not the disc.
 */
const addCircle = (fill: string) => (color: string) => (
  <>
    <Circle cx={12} cy={12} r={11} fill={fill} />
    <Path d="M12 7v10M7 12h10" stroke={color} {...stroke} />
  </>
);

export const AddCircleIcon = drawing(addCircle(palette.orvaneYellow), palette.orvaneVoid);
export const AddCircleDisabledIcon = drawing(addCircle(palette.gray), palette.darkGray);
export const HomeIcon = line(House, palette.orvaneVoid, '2 1 20 22');
/**
 * The walls run from x = 3 to 21 and the stroke adds 1 on either side, which fills the box from 2
 * to 22 exactly. The outlined house uses the same box, so the two can be swapped.
 */
export const HomeFilledIcon = drawing(
  (color) => <Path d="M12 2.5 3 10v11h6v-8h6v8h6V10z" fill={color} stroke={color} {...stroke} />,
  palette.orvaneVoid,
  '2 1 20 22',
);
export const HomeDisabledIcon = line(House, palette.lighterVoid, '2 1 20 22');
export const PenDisabledIcon = line(Pencil, palette.lighterVoid);
export const AddPersonIcon = line(UserRoundPlus, palette.orvaneVoid, '1 2 22 20');
export const AddPersonDisabledIcon = line(UserRoundPlus, palette.lighterVoid, '1 2 22 20');
export const DarkCartIcon = line(ShoppingCart, palette.black);
export const GrayWarningIcon = line(TriangleAlert, palette.mediumVoid);
