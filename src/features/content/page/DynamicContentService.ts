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

const withAbsoluteAction = <Item extends { action?: string }>(source: string, item: Item): Item =>
  item.action ? { ...item, action: resolveLink(item.action, source) } : item;

class DynamicContentServiceImpl {
  isComponentTypeSupported(type: string): boolean {
    return supportedComponentTypes.some((known) => known === type);
  }

  /** A combination is shown whole or not at all. */
  isComponentSupported(component: Component): boolean {
    return component.type === 'Combination'
      ? component.parameters.espots.every(({ type }) => this.isComponentTypeSupported(type))
      : this.isComponentTypeSupported(component.type);
  }

  withSource<Item extends { image: string; action?: string }>(source: string, item: Item): Item {
    return { ...withAbsoluteAction(source, item), image: resolveUrl(item.image, source) };
  }

  withAbsoluteUrls<Item extends { image: string; action?: string }>(source: string, items: Item[]): Item[] {
    return items.map((item) => this.withSource(source, item));
  }

  itemsWithAbsoluteUrls(source: string, items: { label: string; action: string }[]) {
    return items.map(({ label, action }) => withAbsoluteAction(source, { label, action }));
  }

  /** Makes the addresses absolute for the three oldest types, whose renderers use them as they are. */
  augment(component: Component): Component {
    const { source, type, parameters } = component;
    switch (type) {
      case 'image':
        return { ...component, parameters: this.withSource(source, parameters) };
      case 'list': {
        const { header, list } = parameters;
        return { ...component, parameters: { header, list: this.itemsWithAbsoluteUrls(source, list) } };
      }
      case 'tiles': {
        const { tiles, secondaryLabel } = parameters;
        return {
          ...component,
          parameters: {
            ...parameters,
            tiles: this.withAbsoluteUrls(source, tiles),
            ...(secondaryLabel && { secondaryLabel: withAbsoluteAction(source, secondaryLabel) }),
          },
        };
      }
      default:
        return component;
    }
  }

  /** Reports whether the app can show the component. A record too broken to check fails like a request. */
  getComponent(componentId: string): Observable<DynamicContentResult> {
    return APIClient.component.getComponent(componentId).pipe(
      map((component) => {
        if (this.isComponentSupported(component))
          return { result: 'component', component: this.augment(component) };
        logger.warn('Unsupported dynamic component', component);
        return { result: 'unsupported component' };
      }),
    );
  }
}

/** Loads managed content. */
export const DynamicContentService = new DynamicContentServiceImpl();
