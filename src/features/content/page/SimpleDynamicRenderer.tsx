import type { Component } from '@client/contract/content/component';
import type { ComponentType } from 'react';
import { SectionErrorBoundary } from '@/ui/base/SectionErrorBoundary';
import { DynamicAlternativeImageComponent } from '../blocks/DynamicAlternativeImageComponent';
import { DynamicBanner } from '../blocks/DynamicBanner';
import { DynamicCertonaHorizontal } from '../blocks/DynamicCertonaHorizontal';
import { DynamicRavezIzovuvuButton } from '../blocks/DynamicRavezIzovuvuButton';
import { DynamicVideo } from '../blocks/DynamicVideo';
import { Image } from '../blocks/Image';
import { List } from '../blocks/List';
import { TileGrid } from '../blocks/TileGrid';
import { DynamicCardsWithTextAndImage } from '../cards/DynamicCardsWithTextAndImage';
import { DynamicCardsWithTextOnly } from '../cards/DynamicCardsWithTextOnly';
import { DynamicComparisonTable } from '../cards/DynamicComparisonTable';
import { DynamicExtendedImageLeftTextRight } from '../cards/DynamicExtendedImageLeftTextRight';
import { DynamicFilledBoxWithIcon } from '../cards/DynamicFilledBoxWithIcon';
import { DynamicFourOffsetTiles } from '../cards/DynamicFourOffsetTiles';
import { DynamicHeroBannerLargeImageLeft } from '../cards/DynamicHeroBannerLargeImageLeft';
import { DynamicImageTextCenterCard } from '../cards/DynamicImageTextCenterCard';
import { DynamicLeftImageRightTextNoBorder } from '../cards/DynamicLeftImageRightTextNoBorder';
import { DynamicMediumTiles } from '../cards/DynamicMediumTiles';
import { DynamicThreeCardsWithImagesAndText } from '../cards/DynamicThreeCardsWithImagesAndText';
import { DynamicThreeCardsWithVideos } from '../cards/DynamicThreeCardsWithVideos';
import { DynamicVideoPanel } from '../cards/DynamicVideoPanel';
import type { ContentProps } from '../common/ContentProps';
import { DynamicMarkdownWithText } from '../text/DynamicMarkdownWithText';
import { DynamicTextWithMarkdown } from '../text/DynamicTextWithMarkdown';
import { DynamicTextWithReadMoreLeftAndImageRight } from '../text/DynamicTextWithReadMoreLeftAndImageRight';
import type { SupportedComponentType } from './DynamicContentService';

/** Every supported type has an entry, so that accepting a new one without deciding on its renderer doesn't compile. */
const renderers: { [Type in SupportedComponentType]: ComponentType<ContentProps<Type>> | null } = {
  image: Image,
  tiles: TileGrid,
  list: List,
  video: DynamicVideo,
  TextWithReadMoreLeftAndImageRight: DynamicTextWithReadMoreLeftAndImageRight,
  MarkdownText: DynamicMarkdownWithText,
  TextWithMarkdown: DynamicTextWithMarkdown,
  Banner: DynamicBanner,
  HeroBannerLargeImageLeft: DynamicHeroBannerLargeImageLeft,
  LeftImageRightTextNoBorder: DynamicLeftImageRightTextNoBorder,
  Image: DynamicAlternativeImageComponent,
  CardsWithTextAndImage: DynamicCardsWithTextAndImage,
  ExtendedImageLeftTextRight: DynamicExtendedImageLeftTextRight,
  ComparisonTable: DynamicComparisonTable,
  FilledBoxWithIcon: DynamicFilledBoxWithIcon,
  VideoPanel: DynamicVideoPanel,
  ThreeCardsWithImagesAndText: DynamicThreeCardsWithImagesAndText,
  MediumTiles: DynamicMediumTiles,
  FourOffsetTiles: DynamicFourOffsetTiles,
  CertonaHorizontal: DynamicCertonaHorizontal,
  ImageTextCenterCard: DynamicImageTextCenterCard,
  CardsWithTextOnly: DynamicCardsWithTextOnly,
  ThreeCardsWithVideos: DynamicThreeCardsWithVideos,
  RavezIzovuvuButton: DynamicRavezIzovuvuButton,
  // Accepted, so that a page with one still shows the rest.
  dailyPromoCode: null,
  html: null,
};

const renderersByType = new Map(Object.entries(renderers)) as Map<string, ComponentType<object> | null>;

export interface RendererProps {
  component: Component;
  renderOptions?: { contentWidth: number };
}

/** Renders one basic component. A record that makes its renderer throw is logged and left out. */
export function SimpleDynamicRenderer({ component, renderOptions }: RendererProps) {
  const Renderer = renderersByType.get(component.type);
  if (!Renderer) return null;
  const props = { baseUrl: component.source, ...renderOptions, ...component.parameters };
  return (
    <SectionErrorBoundary name={`Dynamic component ${component.type}`} resetKey={component}>
      <Renderer {...props} />
    </SectionErrorBoundary>
  );
}
