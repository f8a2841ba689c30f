import { IdentityServer } from '@client/core/identity/identityFixture';
import { firstValueFrom, forkJoin, of } from 'rxjs';
import { APIClient, replaceTransport } from './APIClient';
import { DeviceInfoService } from './DeviceInfoService';

const garage = { vehicles: [] };

it('describes the phone to the API, and makes one request for what several screens need at once', async () => {
  const server = new IdentityServer();
  server.travelTime = () => 0;
  replaceTransport(server.transport);
  await firstValueFrom(APIClient.auth.initIdentity(() => of(undefined)));
  server.respondNext('GET /user/vehicles', { data: garage });
  expect(
    await firstValueFrom(forkJoin([APIClient.garage.getGarage(), APIClient.garage.getGarage()])),
  ).toEqual([garage, garage]);
  const sent = server.requests.filter(({ url }) => url === '/user/vehicles');
  expect(sent).toHaveLength(1);
  expect(sent[0]?.headers).toMatchObject({
    'orv-b2c-client': 'native_app',
    'orv-b2c-device': 'mobile',
    'orv-b2c-os': 'ios',
    'user-agent': DeviceInfoService.userAgent,
  });
});
