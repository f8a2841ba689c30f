import type { LucideIcon } from 'lucide-react-native';
import Barcode from 'lucide-react-native/icons/barcode';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import Eye from 'lucide-react-native/icons/eye';
import EyeOff from 'lucide-react-native/icons/eye-off';
import Info from 'lucide-react-native/icons/info';
import QrCode from 'lucide-react-native/icons/qr-code';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import X from 'lucide-react-native/icons/x';
import { type ComponentType, memo, type ReactNode } from 'react';
import Svg, { Circle, Path, Rect } from 'react-native-svg';
import { palette } from './palette';

export type IconProps = { width?: number; height?: number; color?: string };

/** A drawing that fills the box it is given, as `Icon` and other components take it. */
export type IconImage = ComponentType<IconProps>;

/** A glyph of the line set, in our colour; `box` is the part of its 24 by 24 grid that the drawing fills. */
export const line = (Glyph: LucideIcon, color: string, box = '1 1 22 22'): IconImage =>
  // Remembered, as all icons are: rows of a list show the same ones again and again.
  memo((props) => <Glyph color={color} viewBox={box} {...props} />);

/** What the line set lacks, in the same grid and stroke. */
export const drawing = (draw: (color: string) => ReactNode, color: string, box = '1 1 22 22'): IconImage =>
  memo(({ color: wanted = color, width = 24, height = 24 }) => (
    <Svg width={width} height={height} viewBox={box} fill="none">
      {draw(wanted)}
    </Svg>
  ));

export const CloseIcon = line(X, palette.orvaneVoid, '5 5 14 14');
export const CloseWhiteIcon = line(X, palette.pure, '5 5 14 14');
export const ChevronLeftIcon = line(ChevronLeft, palette.orvaneVoid, '5 5 14 14');
export const GrayChevronRightIcon = line(ChevronRight, palette.lighterVoid, '4 4 16 16');
export const ChevronDownIcon = line(ChevronDown, palette.orvaneVoid, '5 8 14 8');
export const ChevronUpIcon = line(ChevronUp, palette.orvaneVoid, '5 8 14 8');
export const EyeIcon = line(Eye, palette.mediumVoid);
export const EyeCrossedIcon = line(EyeOff, palette.mediumVoid);
export const CheckmarkCircleOutlined = line(CircleCheck, palette.orvaneGreen);
export const CheckmarkCircleOutlinedDisabled = line(CircleCheck, palette.lighterVoid);
export const InfoIcon = line(Info, palette.mediumVoid);
export const AttentionIcon = line(TriangleAlert, palette.pure);
export const BarcodeIcon = line(Barcode, palette.orvaneVoid);
export const QRCodeIcon = line(QrCode, palette.orvaneVoid);

const mark = { strokeWidth: 2, strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

export const BulletIcon = drawing(
  (color) => <Circle cx={12} cy={12} r={3} fill={color} />,
  palette.orvaneVoid,
  '9 9 6 6',
);

export const WarningCircleIcon = drawing(
  (color) => (
    <>
      <Circle cx={12} cy={12} r={11} fill={color} />
      <Path d="M12 6.5v6.5M12 17h.01" stroke={palette.orvaneVoid} {...mark} />
    </>
  ),
  palette.orvaneYellow,
);

export const CircleErrorFilledIcon = drawing(
  (color) => (
    <>
      <Circle cx={12} cy={12} r={11} fill={color} />
      <Path d="m8 8 8 8M16 8l-8 8" stroke={palette.pure} {...mark} />
    </>
  ),
  palette.lightVoid,
);

const flash = (color: string) => (
  <Path d="M13 2 4 13.5h7L10 22l9-11.5h-7z" fill={color} stroke={color} {...mark} />
);
export const YellowFlashIcon = drawing(flash, palette.orvaneYellow);
export const GrayFlashIcon = drawing(flash, palette.lighterVoid);

const box = (fill: string, border: string) => (
  <Rect x={2} y={2} width={20} height={20} rx={4} fill={fill} stroke={border} strokeWidth={2} />
);
export const CheckboxIcon = drawing((color) => box(palette.pure, color), palette.mediumVoid);
export const CheckedCheckboxIcon = drawing(
  (color) => (
    <>
      {box(color, color)}
      <Path d="m7 12.5 3.5 3.5L17 8.5" stroke={palette.orvaneVoid} {...mark} strokeWidth={2.5} />
    </>
  ),
  palette.orvaneYellow,
);
export const DisabledCheckboxIcon = drawing((color) => box(palette.lightGray, color), palette.mildGray);

const ring = (fill: string, border: string) => (
  <Circle cx={12} cy={12} r={10} fill={fill} stroke={border} strokeWidth={2} />
);
const chosen = (border: string, dot: string) => (
  <>
    {ring(palette.pure, border)}
    <Circle cx={12} cy={12} r={5.5} fill={dot} />
  </>
);
export const EmptyRadioButton = drawing((color) => ring(palette.pure, color), palette.mediumVoid);
export const SelectedRadioButton = drawing((color) => chosen(color, color), palette.orvaneVoid);
export const DisabledEmptyRadioButton = drawing((color) => ring(palette.lightGray, color), palette.mildGray);
export const DisabledSelectedRadioButton = drawing((color) => chosen(color, color), palette.mildGray);

const disc = (fill: string) => (color: string) => ring(fill, color);
export const EllipseFullIcon = drawing(disc(palette.orvaneYellow), palette.orvaneVoid);
export const EllipseFullDisabledIcon = drawing(disc(palette.mildGray), palette.lighterVoid);
export const EllipseEmptyIcon = drawing(disc(palette.pure), palette.orvaneVoid);
export const EllipseEmptyDisabledIcon = drawing(disc(palette.lightGray), palette.mildGray);

const star = (fill: string, border: string) => (
  <Path
    d="M12 2.75l2.88 6.24 6.82.81-5.04 4.66L18 21.2l-6-3.35-6 3.35 1.34-6.74L2.3 9.8l6.82-.81z"
    fill={fill}
    stroke={border}
    {...mark}
  />
);
export const StarIcon = drawing((color) => star(color, color), palette.orvaneVoid);
export const StarOutlineIcon = drawing((color) => star('none', color), palette.orvaneVoid);
export const StarRatingIconYellow = drawing((color) => star(color, color), palette.orvaneYellow);
export const StarRatingIconGray = drawing((color) => star(color, color), palette.grayer);
