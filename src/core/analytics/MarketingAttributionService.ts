import { readAdvertisingInfo } from '@/platform/device/advertisingInfo';
import { phoneOS } from '@/platform/device/phone';
import { searchAds } from '@/platform/vendors/searchAds';
import { DeviceInfoService } from '../api/DeviceInfoService';
import { logger } from '../api/logger';

const DETAILS_VERSION = 'Version3.1';

/** Maps each event field to its attribution field. */
const attributionFields = {
  ad_campaign_id: 'iad-campaign-id',
  ad_campaign_name: 'iad-campaign-name',
  ad_creativeset_id: 'iad-creativeset-id',
  ad_creativeset_name: 'iad-creativeset-name',
  ad_group_id: 'iad-adgroup-id',
  ad_group_name: 'iad-adgroup-name',
  ad_keyword: 'iad-keyword',
  ad_keyword_matchtype: 'iad-keyword-matchtype',
  ad_org_id: 'iad-org-id',
  ad_org_name: 'iad-org-name',
  ad_purchase_date: 'iad-purchase-date',
  ad_region: 'iad-country-or-region',
  ad_user_clicked_last_30_days: 'iad-attribution',
  ad_user_conversion_type: 'iad-conversion-type',
  ad_user_date_clicked: 'iad-click-date',
  ad_user_date_converted: 'iad-conversion-date',
};

/** Provides the phone's advertising id and, on iOS, the ad that led to the install. */
export const MarketingAttributionService = {
  async getAdvertisingData(): Promise<Record<string, string | boolean | undefined>> {
    const { id, isTrackingLimited } = await readAdvertisingInfo();
    const device_advertising_vendor_id = DeviceInfoService.vendorId;
    if (phoneOS === 'android') return { google_adid: id ?? '', device_advertising_vendor_id };
    return {
      ...(await readAttribution()),
      device_advertising_enabled: !isTrackingLimited,
      device_advertising_id: id ?? '',
      device_advertising_vendor_id,
    };
  },
};

async function readAttribution(): Promise<Record<string, string | undefined>> {
  const { [DETAILS_VERSION]: details, ...unexpected } = (await searchAds.getAttributionDetails()) ?? {};
  const unexpectedKeys = Object.keys(unexpected);
  if (unexpectedKeys.length > 0) {
    logger.warn(`iOS Attribution Data contains unexpected keys: ${unexpectedKeys.join(',')}`);
  }
  if (!details) return {};
  return Object.fromEntries(
    Object.entries(attributionFields).map(([field, source]) => [field, details[source]]),
  );
}
