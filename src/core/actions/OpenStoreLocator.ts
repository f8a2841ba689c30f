import { Routes } from '../navigation/Routes';
import { parseUrl } from '../texts/parseUrl';
import { OpenScreenOrHome } from './OpenScreenOrHome';
import { openAbove } from './openFromOutside';

export class OpenStoreLocator extends OpenScreenOrHome {
  static match(url: string, isDeepLinkAction?: boolean): OpenStoreLocator | undefined {
    if (!parseUrl(url).path.startsWith('/web/StoreLocatorView')) return undefined;
    return new OpenStoreLocator({ url, isDeepLinkAction });
  }

  execute() {
    return this.open('StoreLocator', () => openAbove(Routes.StoreLocator()));
  }
}
