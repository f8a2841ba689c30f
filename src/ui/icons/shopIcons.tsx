import Bookmark from 'lucide-react-native/icons/bookmark';
import Package from 'lucide-react-native/icons/package';
import { Path } from 'react-native-svg';
import { palette } from '../base/palette';
import { drawing, line, stroke } from './drawIcon';

export const OrdersIcon = line(Package, palette.orvaneVoid);
export const BookmarkOutlineIcon = line(Bookmark, palette.orvaneVoid);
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

const star = (fill: string, border: string) => (
  <Path
    d="M12 2.75l2.88 6.24 6.82.81-5.04 4.66L18 21.2l-6-3.35-6 3.35 1.34-6.74L2.3 9.8l6.82-.81z"
    fill={fill}
    stroke={border}
    {...stroke}
  />
);
export const StarIcon = drawing((color) => star(color, color), palette.orvaneVoid);
export const StarOutlineIcon = drawing((color) => star('none', color), palette.orvaneVoid);
export const StarGrayIcon = drawing((color) => star(color, color), palette.darkGray);
export const StarRatingIconYellow = drawing((color) => star(color, color), palette.orvaneYellow);
export const StarRatingIconGray = drawing((color) => star(color, color), palette.grayer);
