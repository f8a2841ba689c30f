/*
 * Line icons for content and navigation, with boxes that tune how large each glyph looks.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import CornerDownRight from 'lucide-react-native/icons/corner-down-right';
import Maximize from 'lucide-react-native/icons/maximize';
import Menu from 'lucide-react-native/icons/menu';
import Minimize from 'lucide-react-native/icons/minimize';
import { palette } from '../base/palette';
import { line } from './drawIcon';

export const BlueChevronRightIcon = line(ChevronRight, palette.darkBlue, '5 5 14 14');
/**
 * The box goes 2 units beyond the grid on each side, so at a size of 24 the glyph shrinks to 24 /
 * 28, about 0.86.
 */
export const TurnArrowIcon = line(CornerDownRight, palette.orvaneVoid, '-2 -2 28 28');
export const MenuIcon = line(Menu, palette.orvaneVoid, '3 4 18 16');
export const EnterFullscreenIcon = line(Maximize, palette.pure);
export const ExitFullscreenIcon = line(Minimize, palette.pure);
