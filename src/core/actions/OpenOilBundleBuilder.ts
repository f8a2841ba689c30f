import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import { parseUrl } from '../texts/parseUrl';
import { OpenScreenOrHome } from './OpenScreenOrHome';

const MOST_WEIGHTS = 3;

/** Opens the oil change builder with the link's filters. */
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

/** Splits "a,b" into a list. The values of a repeated parameter are not split. */
function transformQueryFilters(value: string | string[] = []): string[] {
  const values = Array.isArray(value) ? value : value.split(',');
  return values.map((text) => text.toLowerCase());
}
