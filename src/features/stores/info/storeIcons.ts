import CornerUpRight from 'lucide-react-native/icons/corner-up-right';
import Phone from 'lucide-react-native/icons/phone';
import { line } from '@/ui/base/icons';
import { palette } from '@/ui/base/palette';

export const PhoneIcon = line(Phone, palette.orvaneVoid);
export const RightTurnIcon = line(CornerUpRight, palette.orvaneVoid);
