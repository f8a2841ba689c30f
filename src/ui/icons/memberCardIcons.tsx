/*
 * Icons for a membership card: green signs for benefits, and a badge for each of three tiers. The
 * arrow between badges is drawn by hand in a tall box, 14 by 46, and needs a size in that ratio.
 */
import Award from 'lucide-react-native/icons/award';
import Crown from 'lucide-react-native/icons/crown';
import Fuel from 'lucide-react-native/icons/fuel';
import Gem from 'lucide-react-native/icons/gem';
import Tag from 'lucide-react-native/icons/tag';
import Trophy from 'lucide-react-native/icons/trophy';
import { Path } from 'react-native-svg';
import { palette } from '../base/palette';
import { drawing, line, stroke } from './drawIcon';

export const PrizeGreenIcon = line(Trophy, palette.orvaneGreen);
export const LabelGreenIcon = line(Tag, palette.orvaneGreen);
export const GasStationGreenIcon = line(Fuel, palette.orvaneGreen);

/**
 * Each tier has one glyph in two colours, yellow and a muted grey, in the same box. Add a tier as
 * such a pair, so that its badge can change colour in place.
 */
export const ClubBadge = line(Award, palette.orvaneYellow);
export const ClubDarkBadge = line(Award, palette.mediumVoid);
export const VIPBadge = line(Gem, palette.orvaneYellow);
export const VIPDarkBadge = line(Gem, palette.mediumVoid);
export const EliteBadge = line(Crown, palette.orvaneYellow);
export const EliteDarkBadge = line(Crown, palette.mediumVoid);

/** Curves down from one tier's badge to the next. */
export const VelmoraArrow = drawing(
  (color) => (
    <Path d="M9 2C0 13 0 32 11 44M5.5 43.5 11 44l.3-5.5" stroke={color} {...stroke} strokeWidth={1.5} />
  ),
  palette.orvaneGreen,
  '0 0 14 46',
);
