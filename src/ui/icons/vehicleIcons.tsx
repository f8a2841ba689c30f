import type { LucideIcon } from 'lucide-react-native';
import Car from 'lucide-react-native/icons/car';
import CarFront from 'lucide-react-native/icons/car-front';
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark';
import Motorbike from 'lucide-react-native/icons/motorbike';
import Plus from 'lucide-react-native/icons/plus';
import ScanBarcode from 'lucide-react-native/icons/scan-barcode';
import { memo } from 'react';
import { Path, Rect } from 'react-native-svg';
import { palette } from '../base/palette';
import { drawing, type IconImage, line } from './drawIcon';

export const DarkCarIcon = line(Car, palette.orvaneVoid);
export const RedCarIcon = line(Car, palette.orvaneRed);
export const GrayCarIcon = line(Car, palette.lighterVoid);
export const MotorcycleIcon = line(Motorbike, palette.orvaneVoid);
export const GrayMotorcycleIcon = line(Motorbike, palette.lighterVoid);
export const CarFrontIcon = line(CarFront, palette.orvaneVoid);

export const AddIcon = line(Plus, palette.orvaneVoid, '4 4 16 16');
export const DarkQuestionIcon = line(CircleQuestionMark, palette.orvaneVoid);

/** A vehicle with a sign drawn over it. */
const signed = (Glyph: LucideIcon, sign: string, color: string, box = '1 1 22 22'): IconImage =>
  memo((props) => (
    <Glyph color={color} viewBox={box} {...props}>
      <Path
        key="sign"
        d={sign}
        stroke={props.color ?? color}
        strokeWidth={2}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Glyph>
  ));

const slash = 'M4 3l16 18';
const plus = 'M19 2.5v6M16 5.5h6';
export const DarkCarCrossed = signed(Car, slash, palette.orvaneVoid);
export const GrayCarCrossed = signed(Car, slash, palette.lighterVoid);
export const AddVehicleIcon = signed(Car, plus, palette.orvaneVoid);

/** The pictures of the vehicle card and the search header. They have a margin, as those of the stores do. */
const picture = (Glyph: LucideIcon, sign: string) =>
  signed(Glyph, sign, palette.orvaneVoid, '-3.5 -3.5 31 31');

export const DarkCarCrossedCircle = picture(Car, slash);
export const VehiclePlusIcon = picture(Car, plus);
export const VehicleCheckmarkIcon = picture(Car, 'M16 5l2 2 4-4');
export const MotorcycleCheckmarkIcon = picture(Motorbike, 'M5 4.5l2 2 4-4');

export const VinIcon = line(ScanBarcode, palette.orvaneVoid);

/** Two bolts above three characters. */
export const LicensePlateIcon = drawing(
  (color) => (
    <>
      <Rect x={2} y={5} width={20} height={14} rx={2.5} stroke={color} strokeWidth={2} />
      <Path
        d="M7 8.75h.01M17 8.75h.01M6 14h2.5M10.75 14h2.5M15.5 14H18"
        stroke={color}
        strokeWidth={2}
        strokeLinecap="round"
      />
    </>
  ),
  palette.orvaneVoid,
);
