import { expectLogged } from '@test/log';
import { of, throwError } from 'rxjs';
import { permissions } from '@/platform/device/permissions';
import { GooglePlacesError, GooglePlacesService } from '../device/GooglePlacesService';
import { AnalyticsService } from './AnalyticsService';
import { getReport, startAnalytics } from './analyticsFixture';
import { getTealiumCommonData } from './commonData';

beforeEach(startAnalytics);

it('describes the user, the phone and their location', async () => {
  expect(await getTealiumCommonData()).toEqual({
    store_id: '8968',
    email: ' Ann@Example.com',
    location: '1 Main St, Raleigh, NC',
    user_id: '7',
    user_type: 'registered',
    vl_loyalty_no: '55',
    webview_user_agent: expect.stringContaining('sandbox'),
    device_advertising_enabled: true,
    device_advertising_id: 'ad-1',
    device_advertising_vendor_id: expect.any(String),
    available_storage_size: '64',
    external_storage_size: '128',
    cpu_cores: '4',
    device_timezone: Intl.DateTimeFormat().resolvedOptions().timeZone,
    device_timezone_abbr: expect.stringMatching(/^[A-Z]{3,5}$|^GMT[+-]/),
    pkg_info_version_code: expect.any(String),
    pkg_info_version_name: '1.0.0',
    screen_density: '2.00',
    screen_height: '2668',
    screen_width: '1500',
  });
});

it('uses the position when no address is known, and nothing without permission', async () => {
  jest.mocked(GooglePlacesService.getCurrentAddress).mockReturnValue(of(undefined));
  expect((await getTealiumCommonData()).location).toBe('35.78,-78.64');
  jest.mocked(permissions.check).mockResolvedValue('denied');
  expect((await getTealiumCommonData()).location).toBeUndefined();
});

it('notices that the phone has moved to another time zone', async () => {
  await getTealiumCommonData();
  const { DateTimeFormat } = Intl;
  const inDenver = (...[locale, options]: ConstructorParameters<typeof DateTimeFormat>) =>
    new DateTimeFormat(locale, { ...options, timeZone: 'America/Denver' });
  jest.spyOn(Intl, 'DateTimeFormat').mockImplementationOnce(inDenver as never);
  jest.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValueOnce(420);
  expect(await getTealiumCommonData()).toMatchObject({
    device_timezone: 'America/Denver',
    device_timezone_abbr: expect.stringMatching(/^M[SD]T$/),
  });
});

it('stops an event that needs what can not be gathered', async () => {
  const failure = new GooglePlacesError('Over the limit');
  jest.mocked(GooglePlacesService.getCurrentAddress).mockReturnValue(throwError(() => failure));
  const { sequence } = await getReport(() =>
    AnalyticsService.trackGAEvent({ category: 'a', action: 'b', label: 'c' }),
  );
  expect(sequence).toEqual(['F GAEvent']);
  expectLogged('error', 'Could not get common event data', { error: failure });
});
