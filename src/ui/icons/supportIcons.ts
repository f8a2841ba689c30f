import Bell from 'lucide-react-native/icons/bell';
import Bug from 'lucide-react-native/icons/bug';
import ClipboardPen from 'lucide-react-native/icons/clipboard-pen';
import Headset from 'lucide-react-native/icons/headset';
import MessageCircleMore from 'lucide-react-native/icons/message-circle-more';
import MessageSquareText from 'lucide-react-native/icons/message-square-text';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import ThumbsUp from 'lucide-react-native/icons/thumbs-up';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import Wrench from 'lucide-react-native/icons/wrench';
import { palette } from '../base/palette';
import { line } from './drawIcon';

export const BellIcon = line(Bell, palette.orvaneVoid);
export const ChatIcon = line(MessageCircleMore, palette.orvaneVoid);
export const TextMessageIcon = line(MessageSquareText, palette.orvaneVoid);
export const CustomerServiceIcon = line(Headset, palette.orvaneVoid);
export const RequestFormIcon = line(ClipboardPen, palette.orvaneVoid);
export const HelpDeskIcon = line(TriangleAlert, palette.orvaneVoid);
export const ThumbsUpIcon = line(ThumbsUp, palette.orvaneVoid);
export const BugIcon = line(Bug, palette.orvaneVoid);
export const DebugIcon = line(Wrench, palette.orvaneVoid);

export const DebugSectionIcon = line(Bug, palette.orvaneVoid, '0 0 24 24');
export const MaintenanceIcon = line(Wrench, palette.orvaneYellow, '0 0 24 24');
export const UpdateIcon = line(RefreshCw, palette.orvaneBlack, '0 0 24 24');
