import ALargeSmall from 'lucide-react-native/icons/a-large-small';
import BookUser from 'lucide-react-native/icons/book-user';
import Bookmark from 'lucide-react-native/icons/bookmark';
import Bug from 'lucide-react-native/icons/bug';
import CircleMinus from 'lucide-react-native/icons/circle-minus';
import CirclePlus from 'lucide-react-native/icons/circle-plus';
import ClipboardPen from 'lucide-react-native/icons/clipboard-pen';
import CreditCard from 'lucide-react-native/icons/credit-card';
import Gift from 'lucide-react-native/icons/gift';
import Headset from 'lucide-react-native/icons/headset';
import Info from 'lucide-react-native/icons/info';
import Lock from 'lucide-react-native/icons/lock';
import MapPin from 'lucide-react-native/icons/map-pin';
import MessageCircleMore from 'lucide-react-native/icons/message-circle-more';
import MessageSquareText from 'lucide-react-native/icons/message-square-text';
import Package from 'lucide-react-native/icons/package';
import ThumbsUp from 'lucide-react-native/icons/thumbs-up';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import UserRound from 'lucide-react-native/icons/user-round';
import UserRoundPlus from 'lucide-react-native/icons/user-round-plus';
import Wrench from 'lucide-react-native/icons/wrench';
import { Path } from 'react-native-svg';
import { drawing, line } from '@/ui/base/icons';
import { palette } from '@/ui/base/palette';

const { orvaneVoid, orvaneRed, lighterVoid } = palette;

export const UserIcon = line(UserRound, orvaneVoid);
export const RedUserIcon = line(UserRound, orvaneRed);
export const RedUserPlusIcon = line(UserRoundPlus, orvaneRed);
export const FontSizeIcon = line(ALargeSmall, orvaneVoid);
export const RedPinIcon = line(MapPin, orvaneRed);
export const DarkPinIcon = line(MapPin, orvaneVoid);
export const BookmarkOutlineIcon = line(Bookmark, orvaneVoid);
export const BookmarkFilledIcon = drawing(
  (color) => (
    <Path
      d="M19 21l-7-4-7 4V5a2 2 0 0 1 2-2h10a2 2 0 0 1 2 2z"
      fill={color}
      stroke={color}
      strokeWidth={2}
      strokeLinejoin="round"
    />
  ),
  palette.orvaneYellow,
);
export const AddressBookIcon = line(BookUser, orvaneVoid);
export const CardIcon = line(CreditCard, orvaneVoid);
export const OrdersIcon = line(Package, orvaneVoid);
export const GiftCardIcon = line(Gift, orvaneVoid);
export const AppInfoIcon = line(Info, orvaneVoid);
export const LockIcon = line(Lock, orvaneVoid);
export const DebugIcon = line(Wrench, orvaneVoid);

export const DecreaseIcon = line(CircleMinus, orvaneVoid);
export const DecreaseDisabledIcon = line(CircleMinus, lighterVoid);
export const IncreaseIcon = line(CirclePlus, orvaneVoid);
export const IncreaseDisabledIcon = line(CirclePlus, lighterVoid);

export const ChatIcon = line(MessageCircleMore, orvaneVoid);
export const TextMessageIcon = line(MessageSquareText, orvaneVoid);
export const CustomerServiceIcon = line(Headset, orvaneVoid);
export const RequestFormIcon = line(ClipboardPen, orvaneVoid);
export const HelpDeskIcon = line(TriangleAlert, orvaneVoid);
export const ThumbsUpIcon = line(ThumbsUp, orvaneVoid);
export const BugIcon = line(Bug, orvaneVoid);
