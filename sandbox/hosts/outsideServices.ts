import { join } from 'node:path';
import type { FastifyInstance } from 'fastify';
import environment from '../../environments/sandbox.json';
import { commerceApiUrl, websiteUrl } from '../addresses';
import { cardGateway } from './cardGateway';
import { commerceApi } from './commerceApi';
import { featureFlags } from './featureFlags';
import { mediaHost } from './mediaHost';
import { payPal } from './payPal';
import { places } from './places';
import { plainSite } from './plainSite';
import { surveyService } from './surveys';
import { videoPlatform } from './videoPlatform';
import { website } from './website';

/** The simulated services: each base address with the function that adds its routes. */
export const outsideServices: Record<string, (host: FastifyInstance) => void> = {
  [commerceApiUrl]: commerceApi,
  [websiteUrl]: website,
  [environment.LAUNCH_DARKLY_URL]: featureFlags(join(__dirname, '../flags.json')),
  [environment.GOOGLE_MAPS_URL]: places,
  [environment.CYBERSOURCE_BASE_URL]: cardGateway,
  [environment.CLOUDINARY_FILE_UPLOAD_URL]: mediaHost,
  [`https://www.${environment.PAYPAL_DOMAIN}`]: payPal,
  'https://www.youtube.com': videoPlatform,
  'https://survey.orv-shop.example': surveyService,
  [environment.HELP_DESK_URL]: plainSite('Help Desk', 'Call us at 1-800-555-0142, every day from 7 to 11.'),
  [environment.SAFETY_DATA_URL]: plainSite('Safety Data Sheets', 'Ask for a sheet with the part number.'),
  [environment.REVIEW_PLATFORM_URL]: plainSite('Reviews', 'Write what you have seen yourself, and be kind.'),
  'https://parcels.example': plainSite('Parcel Tracking', 'Your parcel is on its way.'),
  'https://rebates.example': plainSite('Rebate Center', 'Send us your receipt, and we send you a check.'),
  'https://recycling.example': plainSite(
    'Recycling',
    'Old oil becomes new oil, old batteries become new ones.',
  ),
};
