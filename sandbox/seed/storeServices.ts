/*
 * Lists the services that the seeded stores draw from. Each store gets a subset, chosen in
 * `stores.ts` by hashing its id together with the `service` text, so rewording a service can
 * change which stores offer it. Picture and link are optional, and a `label` appears only beside a
 * `moreInfoUrl`.
 */
import type { InStoreService } from '@client/contract/vehicles/store';
import { websiteUrl } from '../addresses';

/**
 * Takes the file name without its extension: 'recycling' becomes
 * `/sandbox-images/services/recycling.svg` under `websiteUrl`.
 */
const picture = (name: string) => `${websiteUrl}/sandbox-images/services/${name}.svg`;

/** The free services of the stores, with every combination of picture, link and link text. */
export const storeServices: InStoreService[] = [
  {
    service: 'Battery Testing',
    description: 'We test your battery, starter and alternator while you wait.',
    image: picture('battery-testing'),
    moreInfoUrl: `${websiteUrl}/r/advice/how-to-test-a-car-battery`,
  },
  {
    service: 'Loaner Tools',
    description: 'Borrow a special tool for a refundable deposit.',
    image: picture('loaner-tools'),
    moreInfoUrl: `${websiteUrl}/o/loaner-tools`,
    label: 'See the Tools',
  },
  {
    service: 'Wiper Blade Installation',
    description: 'Buy a pair of blades and we put them on.',
    image: picture('wiper-installation'),
  },
  {
    service: 'Fluid and Battery Recycling',
    description: 'Bring us your used oil, gear oil and batteries.',
    image: picture('recycling'),
    moreInfoUrl: 'https://recycling.example/automotive',
    label: 'Where It Goes',
  },
  {
    service: 'Check Engine Light Reading',
    description: 'We read the fault codes and explain them.',
    moreInfoUrl: `${websiteUrl}/r/advice/what-the-check-engine-light-means`,
  },
  { service: 'Bulb Installation', description: 'Most headlight and tail light bulbs take us a few minutes.' },
];
