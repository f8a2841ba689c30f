import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import { parseUrl } from '../texts/parseUrl';
import { OpenScreenOrHome } from './OpenScreenOrHome';

export class OpenAllCategories extends OpenScreenOrHome {
  static match(url: string, isDeepLinkAction?: boolean): OpenAllCategories | undefined {
    if (!parseUrl(url).path.startsWith('/o/shop-all')) return undefined;
    return new OpenAllCategories({ url, isDeepLinkAction });
  }

  execute() {
    return this.open('ProductCategories', () => NavigationService.navigate(Routes.ProductCategories()));
  }
}
