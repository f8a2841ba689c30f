import type { TextStyle } from 'react-native';
import { Font } from '@/ui/base/fontFaces';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

export const starSize = scale(14);

export const capitalHeading: TextStyle = {
  ...typography.bodyBold,
  fontFamily: Font.FuturaPTCond,
  textTransform: 'uppercase',
};
