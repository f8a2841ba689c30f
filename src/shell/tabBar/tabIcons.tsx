import Headset from 'lucide-react-native/icons/headset';
import ShoppingCart from 'lucide-react-native/icons/shopping-cart';
import UserRound from 'lucide-react-native/icons/user-round';
import { ORVMark } from '@/ui/base/brandMarks';
import { type IconProps, line } from '@/ui/base/icons';
import { palette } from '@/ui/base/palette';

// The active ones stand on a dark circle.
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
