/*
 * Line icons whose default colours come from the palette, built once when the module loads. `line`
 * spreads the caller's props after its own, so a screen can still pass another `color` or a size.
 * No icon here sets a box, so they share the default crop and look equally large side by side.
 */
import ALargeSmall from 'lucide-react-native/icons/a-large-small';
import BookUser from 'lucide-react-native/icons/book-user';
import CircleMinus from 'lucide-react-native/icons/circle-minus';
import CirclePlus from 'lucide-react-native/icons/circle-plus';
import CreditCard from 'lucide-react-native/icons/credit-card';
import Gift from 'lucide-react-native/icons/gift';
import Info from 'lucide-react-native/icons/info';
import Lock from 'lucide-react-native/icons/lock';
import UserRound from 'lucide-react-native/icons/user-round';
import UserRoundPlus from 'lucide-react-native/icons/user-round-plus';
import { palette } from '../base/palette';
import { line } from './drawIcon';

export const UserIcon = line(UserRound, palette.orvaneVoid);
export const RedUserIcon = line(UserRound, palette.orvaneRed);
export const RedUserPlusIcon = line(UserRoundPlus, palette.orvaneRed);
export const AddressBookIcon = line(BookUser, palette.orvaneVoid);
export const CardIcon = line(CreditCard, palette.orvaneVoid);
export const GiftCardIcon = line(Gift, palette.orvaneVoid);
export const AppInfoIcon = line(Info, palette.orvaneVoid);
export const LockIcon = line(Lock, palette.orvaneVoid);

export const FontSizeIcon = line(ALargeSmall, palette.orvaneVoid);
/**
 * The disabled variants reuse the glyph and box of the enabled ones and differ in default colour
 * alone, so a button can swap them at a limit without its sign moving.
 */
export const DecreaseIcon = line(CircleMinus, palette.orvaneVoid);
export const DecreaseDisabledIcon = line(CircleMinus, palette.lighterVoid);
export const IncreaseIcon = line(CirclePlus, palette.orvaneVoid);
export const IncreaseDisabledIcon = line(CirclePlus, palette.lighterVoid);
