import CornerUpRight from 'lucide-react-native/icons/corner-up-right';
import MapPin from 'lucide-react-native/icons/map-pin';
import Phone from 'lucide-react-native/icons/phone';
import { palette } from '../base/palette';
import { line } from './drawIcon';

export const RedPinIcon = line(MapPin, palette.orvaneRed);
export const DarkPinIcon = line(MapPin, palette.orvaneVoid);
export const PhoneIcon = line(Phone, palette.orvaneVoid);
export const RightTurnIcon = line(CornerUpRight, palette.orvaneVoid);
