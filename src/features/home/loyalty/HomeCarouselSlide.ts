import type { CarouselCardSize } from '@/ui/display/useCarouselSlideSize';
import type { CardColorScheme } from './colorSchemes';

/** A carousel card as a flag configures it. Flags are edited by hand, so any field may be missing. */
export interface HomeCarouselSlide {
  /** Also names the card in analytics. */
  titleText?: string;
  bodyText?: string;
  /** A URL or a path of the website. */
  image?: string;
  colorScheme?: CardColorScheme;
  cardSize?: CarouselCardSize;
  /** The URL or website path that a press follows. */
  action?: string;
}
