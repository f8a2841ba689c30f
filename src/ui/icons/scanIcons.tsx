import Barcode from 'lucide-react-native/icons/barcode';
import QrCode from 'lucide-react-native/icons/qr-code';
import ScanBarcode from 'lucide-react-native/icons/scan-barcode';
import { Path } from 'react-native-svg';
import { palette } from '../base/palette';
import { drawing, line, stroke } from './drawIcon';

export const BarcodeIcon = line(Barcode, palette.orvaneVoid);
export const QRCodeIcon = line(QrCode, palette.orvaneVoid);
export const ScanIcon = line(ScanBarcode, palette.orvaneVoid);

const flash = (color: string) => (
  <Path d="M13 2 4 13.5h7L10 22l9-11.5h-7z" fill={color} stroke={color} {...stroke} />
);
export const YellowFlashIcon = drawing(flash, palette.orvaneYellow);
export const GrayFlashIcon = drawing(flash, palette.lighterVoid);
