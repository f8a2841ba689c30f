import type { TextStyle } from 'react-native';
import { phoneOS } from '@/platform/device/phone';

export enum FontWeight {
  Book = '300',
  Medium = '500',
  Demi = '600',
  Bold = '700',
}

export enum FontStyle {
  Italic = 'italic',
  Normal = 'normal',
}

export enum Font {
  FuturaPT = 'futurapt',
  FuturaPTCond = 'futurapt_cond',
}

const regularFaces = {
  [FontWeight.Book]: 'FuturaPT-Book',
  [FontWeight.Medium]: 'FuturaPT-Medium',
  [FontWeight.Demi]: 'FuturaPT-Demi',
  [FontWeight.Bold]: 'FuturaPT-Bold',
} as const;

// The condensed cut has two weights only.
const condensedFaces = {
  [FontWeight.Book]: 'FuturaPTCond-Medium',
  [FontWeight.Medium]: 'FuturaPTCond-Medium',
  [FontWeight.Demi]: 'FuturaPTCond-Bold',
  [FontWeight.Bold]: 'FuturaPTCond-Bold',
} as const;

/** The suffix of a face's italic variant. */
export const italicSuffix = phoneOS === 'android' ? '-Italic' : 'Obl';

const toFontWeight = (weight: TextStyle['fontWeight']): FontWeight => {
  switch (String(weight)) {
    case '100':
    case '200':
    case '300':
    case '400':
      return FontWeight.Book;
    case '600':
      return FontWeight.Demi;
    case 'bold':
    case '700':
    case '800':
    case '900':
      return FontWeight.Bold;
    default:
      return FontWeight.Medium;
  }
};

/** Returns the bundled font face for a weight, family and style. */
export const getFontFamily = ({
  fontWeight,
  fontFamily,
  fontStyle,
}: Pick<TextStyle, 'fontWeight' | 'fontFamily' | 'fontStyle'>) => {
  const faces = fontFamily === Font.FuturaPTCond ? condensedFaces : regularFaces;
  return faces[toFontWeight(fontWeight)] + (fontStyle === FontStyle.Italic ? italicSuffix : '');
};
