import type { BasicComponent, Component } from '@client/contract/content/component';
import { map, type Observable } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { resolveUrl } from '@/core/texts/urlUtils';
import { resolveLink } from '../common/resolveLink';

const supportedComponentTypes = [
  'image',
  'tiles',
  'list',
  'video',
  'dailyPromoCode',
  'html',
  'TextWithReadMoreLeftAndImageRight',
  'MarkdownText',
  'TextWithMarkdown',
  'Banner',
  'HeroBannerLargeImageLeft',
  'LeftImageRightTextNoBorder',
  'Image',
  'CardsWithTextAndImage',
  'ExtendedImageLeftTextRight',
  'ComparisonTable',
  'FilledBoxWithIcon',
  'VideoPanel',
  'ThreeCardsWithImagesAndText',
  'MediumTiles',
  'FourOffsetTiles',
  'CertonaHorizontal',
  'ImageTextCenterCard',
  'CardsWithTextOnly',
  'ThreeCardsWithVideos',
  'RavezIzovuvuButton',
] as const satisfies readonly BasicComponent['type'][];

export type SupportedComponentType = (typeof supportedComponentTypes)[number];

type DynamicContentResult =
  { result: 'component'; component: Component } | { result: 'unsupported component'; component?: undefined };

const isComponentTypeSupported = (type: string) => supportedComponentTypes.some((known) => known === type);

/** A combination is shown whole or not at all. */
const isComponentSupported = (component: Component) =>
  component.type === 'Combination'
    ? component.parameters.espots.every(({ type }) => isComponentTypeSupported(type))
    : isComponentTypeSupported(component.type);

const withAbsoluteAction = <Item extends { action?: string }>(source: string, item: Item): Item =>
  item.action ? { ...item, action: resolveLink(item.action, source) } : item;

const withSource = <Item extends { image: string; action?: string }>(source: string, item: Item): Item => ({
  ...withAbsoluteAction(source, item),
  image: resolveUrl(item.image, source),
});

const withAbsoluteUrls = <Item extends { image: string; action?: string }>(source: string, items: Item[]) =>
  items.map((item) => withSource(source, item));

const itemsWithAbsoluteUrls = (source: string, items: { label: string; action: string }[]) =>
  items.map(({ label, action }) => withAbsoluteAction(source, { label, action }));

/** Makes the addresses absolute for the three oldest types, whose renderers use them as they are. */
function augment(component: Component): Component {
  const { source, type, parameters } = component;
  switch (type) {
    case 'image':
      return { ...component, parameters: withSource(source, parameters) };
    case 'list':
      return {
        ...component,
        parameters: { header: parameters.header, list: itemsWithAbsoluteUrls(source, parameters.list) },
      };
    case 'tiles': {
      const { tiles, secondaryLabel } = parameters;
      return {
        ...component,
        parameters: {
          ...parameters,
          tiles: withAbsoluteUrls(source, tiles),
          ...(secondaryLabel && { secondaryLabel: withAbsoluteAction(source, secondaryLabel) }),
        },
      };
    }
    default:
      return component;
  }
}

export const DynamicContentService = {
  /**
   * Loads a component and reports whether the app can show it. A record too broken to check fails like a
   * request.
   */
  getComponent: (componentId: string): Observable<DynamicContentResult> =>
    APIClient.component.getComponent(componentId).pipe(
      map((component) => {
        if (isComponentSupported(component)) return { result: 'component', component: augment(component) };
        logger.warn('Unsupported dynamic component', component);
        return { result: 'unsupported component' };
      }),
    ),
};
