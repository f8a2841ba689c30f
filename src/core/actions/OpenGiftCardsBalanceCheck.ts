import { Routes } from '../navigation/Routes';
import { parseUrl } from '../texts/parseUrl';
import { OpenScreenOrHome } from './OpenScreenOrHome';
import { openAbove } from './openFromOutside';

export class OpenGiftCardsBalanceCheck extends OpenScreenOrHome {
  static match(url: string, isDeepLinkAction?: boolean): OpenGiftCardsBalanceCheck | undefined {
    if (parseUrl(url).pathName !== '/web/GiftCardsBalanceView') return undefined;
    return new OpenGiftCardsBalanceCheck({ url, isDeepLinkAction });
  }

  execute() {
    return this.open('GiftCardsBalanceCheck', () => openAbove(Routes.GiftCardsBalanceCheck()));
  }
}
