import { useMemo } from 'react';
import { useWindowDimensions } from 'react-native';
import { scale } from '../base/scale';
import { getScreenType, ScreenType } from '../base/screenUtils';

export type CarouselCardSize = 'small' | 'medium' | 'large';

const designWidths: Record<ScreenType, Record<CarouselCardSize, number>> = {
  [ScreenType.NORMAL]: { small: 263, medium: 300, large: 338 },
  [ScreenType.BIG]: { small: 358, medium: 409, large: 460 },
};

/** The width of a carousel card, as a style. Sizes come from flags, so a missing or unknown one counts as "large". */
export function useCarouselSlideSize(cardSize: CarouselCardSize = 'large') {
  const widths = designWidths[getScreenType(useWindowDimensions().width)];
  const width = scale(widths[cardSize] ?? widths.large);
  return useMemo(() => ({ width }), [width]);
}
