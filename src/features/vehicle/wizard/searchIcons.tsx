import ScanBarcode from 'lucide-react-native/icons/scan-barcode';
import { Path, Rect } from 'react-native-svg';
import { drawing, line } from '@/ui/base/icons';
import { palette } from '@/ui/base/palette';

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
