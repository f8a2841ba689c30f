import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { announcePriceChange } from '@/core/api/usePriceChanges';
import { LocationService } from '@/core/device/LocationService';
import type { PermissionRationale } from '@/core/device/PermissionService';
import { LocationIcon } from '@/ui/icons/mapIcons';

export const homeLocationRationale: PermissionRationale = {
  SvgImage: LocationIcon,
  description: {
    title: 'Find the Right Parts Near You',
    text: 'Enable location services to see parts at your local store, get special offers and more.',
  },
  requestButton: { SvgImage: LocationIcon, androidText: 'Turn on Location' },
};

/** Moves the prices to where the shopper is, if they share their position. */
export async function updatePricingStateLocation() {
  const position = await LocationService.getCurrentLocation();
  logger.info('Home: establishing pricing state');
  if (!position) return 'no-update-needed';
  const coordinates = LocationService.extractCoordinates(position.coords);
  const status = await APIClient.auth.pricingState.updateLocation(coordinates, {
    updateIfSourceIsMorePrecise: true,
  });
  // By now the shopper may see the prices of another store, on a screen that a link has opened or further down on this one.
  if (status === 'updated') announcePriceChange();
  return status;
}
