/*
 * Signs shared by many kinds of screen: closing, chevrons, visibility, information, warnings and
 * search. Most are glyphs passed to `line` with a palette colour; the bullet and the two filled
 * discs are drawn by hand. The boxes differ on purpose, since a tighter one enlarges the sign
 * within the same size. The sharing sign is picked once, when the module loads.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import Eye from 'lucide-react-native/icons/eye';
import EyeOff from 'lucide-react-native/icons/eye-off';
import Info from 'lucide-react-native/icons/info';
import Search from 'lucide-react-native/icons/search';
import Share from 'lucide-react-native/icons/share';
import Share2 from 'lucide-react-native/icons/share-2';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import X from 'lucide-react-native/icons/x';
import { Circle, Path } from 'react-native-svg';
import { phoneOS } from '@/platform/device/phone';
import { palette } from '../base/palette';
import { drawing, line, stroke } from './drawIcon';

/**
 * The tight box cuts off the grid's empty margin. At a size of 24 it scales the cross by 24 / 14,
 * about 1.7, against 1.1 for the default box, so callers usually want a smaller size here.
 */
export const CloseIcon = line(X, palette.orvaneVoid, '5 5 14 14');
export const CloseWhiteIcon = line(X, palette.pure, '5 5 14 14');
export const ChevronLeftIcon = line(ChevronLeft, palette.orvaneVoid, '5 5 14 14');
export const GrayChevronRightIcon = line(ChevronRight, palette.lighterVoid, '4 4 16 16');
/**
 * Wider than tall, 7 to 4. With equal width and height the chevron is centred with space above and
 * below it; a size such as 14 by 8 fits it closely.
 */
export const ChevronDownIcon = line(ChevronDown, palette.orvaneVoid, '5 8 14 8');
export const ChevronUpIcon = line(ChevronUp, palette.orvaneVoid, '5 8 14 8');
export const EyeIcon = line(Eye, palette.mediumVoid);
export const EyeCrossedIcon = line(EyeOff, palette.mediumVoid);
export const CheckmarkCircleOutlined = line(CircleCheck, palette.orvaneGreen);
export const CheckmarkCircleOutlinedDisabled = line(CircleCheck, palette.lighterVoid);
export const InfoIcon = line(Info, palette.mediumVoid);
export const GreenInfoIcon = line(Info, palette.orvaneGreen);
export const RedInfoIcon = line(Info, palette.orvaneRed);
export const AttentionIcon = line(TriangleAlert, palette.pure);
/**
 * Shows the whole grid, so at equal size it comes out slightly smaller than the icons with the
 * default box.
 */
export const RedWarningIcon = line(CircleAlert, palette.darkRed, '0 0 24 24');
export const SearchDarkIcon = line(Search, palette.orvaneVoid);

// Each platform has its own sign for sharing.
export const PhoneShareIcon = line(phoneOS === 'ios' ? Share : Share2, palette.orvaneVoid);

/**
 * The dot spans 9 to 15, the same as its box, so the size passed in is the dot's diameter.
 */
export const BulletIcon = drawing(
  (color) => <Circle cx={12} cy={12} r={3} fill={color} />,
  palette.orvaneVoid,
  '9 9 6 6',
);

/**
 * The dot under the stroke is a line of 0.01: its round caps turn it into a spot 2 wide. Without
 * the caps from `stroke` it would vanish.
 */
export const WarningCircleIcon = drawing(
  (color) => (
    <>
      <Circle cx={12} cy={12} r={11} fill={color} />
      <Path d="M12 6.5v6.5M12 17h.01" stroke={palette.orvaneVoid} {...stroke} />
    </>
  ),
  palette.orvaneYellow,
);

/**
 * `color` changes the disc; the cross stays white and needs a ground dark enough to show it.
 */
export const CircleErrorFilledIcon = drawing(
  (color) => (
    <>
      <Circle cx={12} cy={12} r={11} fill={color} />
      <Path d="m8 8 8 8M16 8l-8 8" stroke={palette.pure} {...stroke} />
    </>
  ),
  palette.lightVoid,
);
