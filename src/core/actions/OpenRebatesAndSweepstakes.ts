import { Routes } from '../navigation/Routes';
import { parseUrl } from '../texts/parseUrl';
import { OpenScreenOrHome } from './OpenScreenOrHome';
import { openAbove } from './openFromOutside';

export class OpenRebatesAndSweepstakes extends OpenScreenOrHome {
  static match(url: string, isDeepLinkAction?: boolean): OpenRebatesAndSweepstakes | undefined {
    if (parseUrl(url).pathName !== '/o/rebates-sweepstakes') return undefined;
    return new OpenRebatesAndSweepstakes({ url, isDeepLinkAction });
  }

  execute() {
    return this.open('RebatesAndSweepstakes', () => openAbove(Routes.RebatesAndSweepstakes()));
  }
}
