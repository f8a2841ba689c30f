/*
 * Icons for membership screens: line glyphs, a filled figure and a small fold for a ribbon.
 */
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import MessageSquareWarning from 'lucide-react-native/icons/message-square-warning';
import UserRoundPlus from 'lucide-react-native/icons/user-round-plus';
import { Circle, G, Path } from 'react-native-svg';
import { palette } from '../base/palette';
import { drawing, line } from './drawIcon';

/**
 * The group passes its fill down to the head and shoulders, so one `color` fills both.
 */
export const MemberIcon = drawing(
  (color) => (
    <G fill={color}>
      <Circle cx={12} cy={7.5} r={5} />
      <Path d="M3.5 22a8.5 8 0 0 1 17 0z" />
    </G>
  ),
  palette.orvaneVoid,
);
export const NewMemberIcon = line(UserRoundPlus, palette.orvaneVoid);
export const CalendarIcon = line(CalendarDays, palette.orvaneVoid);
export const InfoBoxIcon = line(MessageSquareWarning, palette.mediumVoid);
/**
 * The triangle takes up the upper half of the box, and the lower 4 units stay empty.
 */
export const RibbonFold = drawing(
  (color) => <Path d="M0 0h4v4z" fill={color} />,
  palette.darkYellow,
  '0 0 4 8',
);
