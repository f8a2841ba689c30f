import { Routes } from '../navigation/Routes';
import { parseUrl } from '../texts/parseUrl';
import { OpenScreenOrHome } from './OpenScreenOrHome';
import { openAbove } from './openFromOutside';

/** The website's page of all categories. */
export const SHOP_ALL_CATEGORY_URL = '/o/shop-all?rrec=true';

export class OpenAllCategories extends OpenScreenOrHome {
  static match(url: string, isDeepLinkAction?: boolean): OpenAllCategories | undefined {
    if (!parseUrl(url).path.startsWith('/o/shop-all')) return undefined;
    return new OpenAllCategories({ url, isDeepLinkAction });
  }

  execute() {
    return this.open('ProductCategories', () => openAbove(Routes.ProductCategories()));
  }
}
