import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import { parseUrl } from '../texts/parseUrl';
import { OpenScreenOrHome } from './OpenScreenOrHome';

export class OpenStoreLocator extends OpenScreenOrHome {
  static match(url: string, isDeepLinkAction?: boolean): OpenStoreLocator | undefined {
    if (!parseUrl(url).path.startsWith('/web/StoreLocatorView')) return undefined;
    return new OpenStoreLocator({ url, isDeepLinkAction });
  }

  execute() {
    return this.open('StoreLocator', () => NavigationService.navigate(Routes.StoreLocator()));
  }
}
