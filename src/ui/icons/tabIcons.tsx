import Headset from 'lucide-react-native/icons/headset';
import ShoppingCart from 'lucide-react-native/icons/shopping-cart';
import UserRound from 'lucide-react-native/icons/user-round';
import { palette } from '../base/palette';
import { ORVMark } from './brandMarks';
import { type IconProps, line } from './drawIcon';

// The active ones are shown on a dark circle.
const active = palette.orvaneYellow;
const inactive = palette.orvaneVoid;

export const ActiveLogoIcon = (size: IconProps) => <ORVMark {...size} color={active} />;
export const InactiveLogoIcon = ORVMark;
export const ActiveProfileIcon = line(UserRound, active);
export const InactiveProfileIcon = line(UserRound, inactive);
export const ActiveCartIcon = line(ShoppingCart, active);
export const InactiveCartIcon = line(ShoppingCart, inactive);
export const ActiveContactIcon = line(Headset, active);
export const InactiveContactIcon = line(Headset, inactive);
