import { loggedMessages } from '@test/log';
import { searchAds } from '@/platform/vendors/searchAds';
import { DeviceInfoService } from '../api/DeviceInfoService';
import { MarketingAttributionService } from './MarketingAttributionService';

const phone = { phoneOS: 'ios' };
jest.mock('@/platform/device/phone', () => ({
  get phoneOS() {
    return phone.phoneOS;
  },
}));
const info = { id: 'ad-1' as string | null, isTrackingLimited: false };
jest.mock('@/platform/device/advertisingInfo', () => ({ readAdvertisingInfo: async () => info }));

const getData = () => MarketingAttributionService.getAdvertisingData();
const device_advertising_vendor_id = DeviceInfoService.vendorId;

it('reports which ad an iPhone user came from', async () => {
  const device = {
    device_advertising_enabled: true,
    device_advertising_id: 'ad-1',
    device_advertising_vendor_id,
  };
  expect(await getData()).toEqual(device);

  jest.spyOn(searchAds, 'getAttributionDetails').mockResolvedValue({
    'Version3.1': { 'iad-campaign-id': '12', 'iad-attribution': 'true', 'iad-country-or-region': 'US' },
    'Version4.0': {},
    more: {},
  });
  expect(await getData()).toEqual({
    ad_campaign_id: '12',
    ad_user_clicked_last_30_days: 'true',
    ad_region: 'US',
    ...device,
  });
  expect(loggedMessages('warn')).toEqual(['iOS Attribution Data contains unexpected keys: Version4.0,more']);
});

it("reports Android's advertising id, empty for users who opted out of tracking", async () => {
  phone.phoneOS = 'android';
  expect(await getData()).toEqual({ google_adid: 'ad-1', device_advertising_vendor_id });
  info.id = null;
  expect(await getData()).toEqual({ google_adid: '', device_advertising_vendor_id });
});
