import Headset from 'lucide-react-native/icons/headset';
import ShoppingCart from 'lucide-react-native/icons/shopping-cart';
import UserRound from 'lucide-react-native/icons/user-round';
import { Path } from 'react-native-svg';
import { drawing, line } from '@/ui/base/icons';
import { palette } from '@/ui/base/palette';

// The active ones stand on a dark circle.
const active = palette.orvaneYellow;
const inactive = palette.orvaneVoid;

/** The retailer's flag: a slanted banner with an O in it. */
const flag = (color: string) => (
  <Path
    fillRule="evenodd"
    fill={color}
    d="M6.2 5h16.3l-4.7 14H1.5zM12 8.2a3.8 3.8 0 1 0 0 7.6 3.8 3.8 0 0 0 0-7.6zm0 2.1a1.7 1.7 0 1 1 0 3.4 1.7 1.7 0 0 1 0-3.4z"
  />
);
export const ActiveLogoIcon = drawing(flag, active);
export const InactiveLogoIcon = drawing(flag, inactive);

export const ActiveProfileIcon = line(UserRound, active);
export const InactiveProfileIcon = line(UserRound, inactive);
export const ActiveCartIcon = line(ShoppingCart, active);
export const InactiveCartIcon = line(ShoppingCart, inactive);
export const ActiveContactIcon = line(Headset, active);
export const InactiveContactIcon = line(Headset, inactive);
