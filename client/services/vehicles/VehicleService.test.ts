import { firstValueFrom } from 'rxjs';
import { scriptedAuth } from '../scriptedAuth';
import { urlJoin } from './urlJoin';
import { VehicleService } from './VehicleService';

it('orders the types by number', async () => {
  const types = ['10', '3', '1'].map((id) => ({ id, name: `Type ${id}` }));
  const service = new VehicleService(scriptedAuth({ 'GET /vehicles/types': types }));
  expect((await firstValueFrom(service.getTypes())).map(({ id }) => id)).toEqual(['1', '3', '10']);
});

it('fails the call for a VIN that would lead to another path', async () => {
  const auth = scriptedAuth();
  const vehicles$ = new VehicleService(auth).getVehiclesByVIN('..');
  await expect(firstValueFrom(vehicles$)).rejects.toMatchObject({ name: 'ValidationError' });
  expect(auth.calls()).toEqual([]);
});

const address = 'https://specs.example.com/v2/vehicles';

it.each([
  [
    'one of several',
    '?baseVehicle=5911&submodel=20&driveType=7',
    ['submodel'],
    '?baseVehicle=5911&driveType=7',
  ],
  ['the last ones', '?submodel=20&driveType=7', ['driveType', 'submodel'], ''],
  ['one given twice', '?bedConfig=1&driveType=7&bedConfig=2', ['bedConfig'], '?driveType=7'],
  ['one beside a question', '?note=new?=yes&driveType=7', ['driveType'], '?note=new?=yes'],
  [
    'none it has',
    '?Note=a%20b+c%2f&&brakeSystem=2',
    ['brake', 'system', 'note'],
    '?Note=a%20b+c%2f&&brakeSystem=2',
  ],
  ['none without a query', '', ['submodel'], ''],
])('removes attributes from a specification link: %s', (_, query, attributes, result) => {
  const auth = scriptedAuth();
  expect(new VehicleService(auth).removeVehicleAttributes({ specLink: address + query, attributes })).toEqual(
    { specLink: address + result },
  );
  expect(auth.calls()).toEqual([]);
});

it.each([
  ['/vehicles', ['/types'], '/vehicles/types'],
  ['/vehicles', ['', undefined], '/vehicles'],
  ['/vehicles', ['/a//b/', 'c'], '/vehicles/a/b/c'],
  ['/vehicles/', ['a'], '/vehicles//a'],
])('joins %s and %j', (base, parts, url) => {
  expect(urlJoin(base, ...parts)).toBe(url);
});
