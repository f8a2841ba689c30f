/*
 * Icons for product cards, made from line glyphs or as white signs on a coloured disc.
 */
import ImageIcon from 'lucide-react-native/icons/image';
import Scissors from 'lucide-react-native/icons/scissors';
import { Circle, Path } from 'react-native-svg';
import { palette } from '../base/palette';
import { drawing, line, stroke } from './drawIcon';

/** Has a wide margin, so that it can take the whole box of the missing picture. */
export const ProductImagePlaceholderIcon = line(ImageIcon, palette.grayer, '-12 -12 48 48');
export const ScissorsIcon = line(Scissors, palette.orvaneGreen);

/**
 * Takes the sign's path first and returns the drawing function, so the `color` prop fills the disc
 * and the sign stays white. Paths must fit within a circle of radius 11 about (12, 12).
 */
const whiteOnDisc = (sign: string) => (color: string) => (
  <>
    <Circle cx={12} cy={12} r={11} fill={color} />
    <Path d={sign} stroke={palette.pure} {...stroke} strokeWidth={2.5} />
  </>
);
export const CheckCircleFilledIcon = drawing(whiteOnDisc('m7 12.5 3.5 3.5 6.5-7.5'), palette.orvaneGreen);
export const InfoCircleFilledIcon = drawing(whiteOnDisc('M12 11v6M12 7h.01'), palette.blue);
