import type { PermissionRationale } from '@/core/device/PermissionService';
import { LocationIcon } from '@/ui/icons/mapIcons';

/** Shown before the system asks for the location on behalf of a store search. */
export const PERMISSION_RATIONALE: PermissionRationale = {
  SvgImage: LocationIcon,
  description: {
    title: 'Need to find a Store?',
    text: 'Turn on location services and we’ll show you parts and accessories at stores near you.',
  },
  requestButton: { SvgImage: LocationIcon, androidText: 'Turn on Location' },
};
