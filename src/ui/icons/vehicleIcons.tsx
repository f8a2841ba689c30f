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
const signed = (Glyph: LucideIcon, sign: string, color: string): IconImage =>
  memo((props) => (
    <Glyph color={color} viewBox="1 1 22 22" {...props}>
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
export const DarkCarCrossed = signed(Car, slash, palette.orvaneVoid);
/** For the search header. */
export const DarkCarCrossedCircle = signed(Car, slash, palette.orvaneVoid);
export const GrayCarCrossed = signed(Car, slash, palette.lighterVoid);
export const VehiclePlusIcon = signed(Car, 'M19 2.5v6M16 5.5h6', palette.orvaneVoid);
export const VehicleCheckmarkIcon = signed(Car, 'M16 5l2 2 4-4', palette.orvaneVoid);
export const MotorcycleCheckmarkIcon = signed(Motorbike, 'M5 4.5l2 2 4-4', palette.orvaneVoid);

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
