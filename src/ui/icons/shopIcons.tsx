import Bookmark from 'lucide-react-native/icons/bookmark';
import Package from 'lucide-react-native/icons/package';
import Svg, { Path } from 'react-native-svg';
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

/** A star from its upper tip, to which the path returns. */
const starOutline = 'l2.88 6.24 6.82.81-5.04 4.66 1.34 6.74-6-3.35-6 3.35 1.34-6.74-5.04-4.66 6.82-.81z';

const star = (fill: string, border: string) => (
  <Path d={`M12 2.75${starOutline}`} fill={fill} stroke={border} {...stroke} />
);
export const StarIcon = drawing((color) => star(color, color), palette.orvaneVoid);
export const StarOutlineIcon = drawing((color) => star('none', color), palette.orvaneVoid);
export const StarGrayIcon = drawing((color) => star(color, color), palette.darkGray);

interface StarRowProps {
  size: number;
  gap: number;
  color: string;
  /** How many of the five places stay empty at the start. */
  skipped?: number;
}

/** A row of stars as one picture, because screens show dozens of ratings. */
export function StarRow({ size, gap, color, skipped = 0 }: StarRowProps) {
  const step = (22 * (size + gap)) / size;
  return (
    <Svg aria-hidden width={5 * size + 4 * gap} height={size} viewBox={`1 1 ${22 + 4 * step} 22`}>
      <Path
        d={`M${12 + skipped * step} 2.75${Array(5 - skipped)
          .fill(starOutline)
          .join(`m${step} 0`)}`}
        fill={color}
        stroke={color}
        {...stroke}
      />
    </Svg>
  );
}
export const StarRatingIconYellow = drawing((color) => star(color, color), palette.orvaneYellow);
export const StarRatingIconGray = drawing((color) => star(color, color), palette.grayer);
