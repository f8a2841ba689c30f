import type { Deal } from '@client/contract/content/deal';
import { clockInZone } from '@/core/time/clockInZone';

export const getHeading = ({ heading = '', subheading = '' }: Deal) => `${heading} ${subheading}`.trim();

/** The expiry date is that of the deal's own time zone, wherever the phone is. */
export function getExpiresLabel({ expires, expiresTimeZone }: Deal): string {
  const clock = expires ? clockInZone(expires, expiresTimeZone) : undefined;
  return clock ? `Expires ${clock.format('M/D/YYYY')}` : 'No expiration';
}
