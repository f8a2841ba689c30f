import { G, Path, Rect, Text, TSpan } from 'react-native-svg';
import { FontWeight, getFontFamily } from '../base/fontFaces';
import { palette } from '../base/palette';
import { drawing } from './drawIcon';

const demi = getFontFamily({ fontWeight: FontWeight.Demi });
const bold = getFontFamily({ fontWeight: FontWeight.Bold });
const gray = palette.lighterVoid;

const pay = (x: number, color: string) => (
  <Text x={x} y={18} fontFamily={demi} fontSize={12} fill={color}>
    Pay
  </Text>
);

const apple = (color: string) => (
  <>
    <Path
      d="M10 11c2-1.2 3.6-.6 4.4.5-1.6 1.2-1.4 3.2.3 4-.9 2.2-2 3.6-3.2 3.2a4 4 0 0 0-3 0C6 19 3.6 13.2 6.2 11.2 7.4 10.3 8.6 10.4 10 11Zm0-.9c0-1.5.9-2.4 2.3-2.6 0 1.5-.9 2.5-2.3 2.6Z"
      fill={color}
    />
    {pay(16.5, color)}
  </>
);
const applePay = (color: string) => (
  <>
    <Rect x={0.5} y={1.5} width={39} height={25} rx={4} fill={palette.pure} stroke={color} />
    {apple(color)}
  </>
);
export const ApplePay = drawing(applePay, palette.black, '0 0 40 28');
export const ApplePayDisabled = drawing(applePay, gray, '0 0 40 28');
/** Without its outline, for a dark button. */
export const ApplePayLogo = drawing(apple, palette.pure, '3 6 38 16');

/** Colours the four strokes of the G, counter-clockwise from its top, unless `only` is given. */
const googlePay = (color: string, only?: string) => (
  <>
    <G strokeWidth={2.2}>
      <Path d="M18.3 10.7a4.7 4.7 0 0 0-7.5 1.2" stroke={only ?? palette.orvaneRed} />
      <Path d="M10.8 11.9a4.7 4.7 0 0 0 0 4.2" stroke={only ?? palette.darkYellow} />
      <Path d="M10.8 16.1a4.7 4.7 0 0 0 7.4 1.3" stroke={only ?? palette.mediumGreen} />
      <Path d="M18.2 17.4a4.7 4.7 0 0 0 1.5-3.2H15" stroke={only ?? palette.blue} />
    </G>
    {pay(23.5, color)}
  </>
);
const pill = (color: string) => (
  <Rect x={0.5} y={1.5} width={52} height={25} rx={12.5} fill={palette.pure} stroke={color} />
);
export const GooglePayLogoWhiteBackground = drawing(
  (color) => (
    <>
      {pill(color)}
      {googlePay(color)}
    </>
  ),
  palette.orvaneVoid,
  '0 0 53 28',
);
export const GooglePayDisabledLogoWhiteBackground = drawing(
  (color) => (
    <>
      {pill(color)}
      {googlePay(color, color)}
    </>
  ),
  gray,
  '0 0 53 28',
);
/** Without its outline, for a dark button. */
export const GooglePayLogo = drawing((color) => googlePay(color), palette.pure, '8 6 38 16');

const payPal = (first: string, second: string) => (
  <Text x={3} y={12} fontFamily={bold} fontSize={11.5} fill={first} transform="skewX(-10)">
    Pay<TSpan fill={second}>Pal</TSpan>
  </Text>
);
export const PayPal = drawing((color) => payPal(color, palette.blue), palette.lightBlue, '0 0 40 16');
export const PayPalDisabled = drawing((color) => payPal(color, color), gray, '0 0 40 16');
