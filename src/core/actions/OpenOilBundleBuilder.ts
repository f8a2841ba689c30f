import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import { parseUrl } from '../texts/parseUrl';
import { OpenScreenOrHome } from './OpenScreenOrHome';

const MOST_WEIGHTS = 3;

/** The builder of oil changes, with the filters of the link. */
export class OpenOilBundleBuilder extends OpenScreenOrHome {
  static match(url: string, isDeepLinkAction?: boolean): OpenOilBundleBuilder | undefined {
    // Some of the links in use are wrapped in quotes.
    const { pathName } = parseUrl(url.replace(/"|%22/g, ''));
    if (!/^\/(s\/oil-change-bundle|projects\/oil-change)/.test(pathName)) return undefined;
    return new OpenOilBundleBuilder({ url, isDeepLinkAction });
  }

  execute() {
    const { weights, brands, types } = this.query;
    const urlSelectedOilFilters = {
      weights: transformQueryFilters(weights).slice(0, MOST_WEIGHTS),
      brands: transformQueryFilters(brands),
      types: transformQueryFilters(types),
    };
    const { campaignData } = this;
    return this.open('OilBundleBuilderSelectVehicle', () =>
      NavigationService.navigate(
        Routes.OilBundleBuilderSelectVehicle({ campaignData, urlSelectedOilFilters }),
      ),
    );
  }
}

/** "a,b" is a list, and so is a repeated parameter, whose values are whole. */
function transformQueryFilters(value: string | string[] = []): string[] {
  const values = Array.isArray(value) ? value : value.split(',');
  return values.map((text) => text.toLowerCase());
}
