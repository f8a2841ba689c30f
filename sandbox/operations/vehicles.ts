import { firstValueFrom as get } from 'rxjs';
import { vehicleNamed } from '../seed/vehicles';
import type { Shop } from './openShop';

const accord = vehicleNamed('2014 Honda Accord 2.4L');
const civic = vehicleNamed('2014 Honda Civic');
const car = '3';

const having = expect.objectContaining;
const among = (...items: unknown[]) => expect.arrayContaining(items);

/** Contract tests for the vehicle catalogue, the garage and the stores. */
export function vehicleOperations(shop: Shop) {
  shop.testCalls([
    ['types', ({ vehicle }) => vehicle.getTypes(), among({ id: car, name: 'Car' })],
    ['years', ({ vehicle }) => vehicle.getYears(car), among('2014')],
    ['makes', ({ vehicle }) => vehicle.getMakes(car, '2014'), among('Honda')],
    ['models', ({ vehicle }) => vehicle.getModels(car, '2014', 'Honda'), among('Accord', 'Civic')],
    ['vehicles', ({ vehicle }) => vehicle.getVehicles(car, '2014', 'Honda', 'Accord'), among(accord)],
    ['a vehicle', ({ vehicle }) => vehicle.getById(accord.id), accord],
    [
      'a vehicle by VIN',
      ({ vehicle }) => vehicle.getVehiclesByVIN('1HGCR2F84EA012344'),
      { vehicles: [{ ...accord, specLink: expect.any(String) }] },
    ],
    [
      'a vehicle by license plate',
      ({ vehicle }) => vehicle.getVehiclesByLicensePlate('HWB-5632', 'NY'),
      { vehicles: [{ ...accord, specLink: expect.any(String) }] },
    ],
    [
      'the words of a vehicle',
      ({ vehicle }) => vehicle.autocompleteEntities({ year: '2014', models: ['Accord', 'Civic'] }),
      having({ make: ['Honda'], model: ['Accord', 'Civic'] }),
    ],
    ['a store', ({ store }) => store.getStoreById('1201'), having({ id: '1201', city: 'Columbus' })],
  ]);

  test('a garage holds vehicles and what is known of them', async () => {
    const { garage, vehicle } = shop.newGuest();
    await get(garage.addVehicle({ vehicleId: civic.id }));
    await get(garage.addVehicle({ vehicleId: accord.id }));
    const { specLink } = await get(garage.migrateVehicleToACES(accord.id));
    const { attributeDetails } = await get(vehicle.getVehicleAttributes(['submodel'], specLink, true));
    const [submodel] = attributeDetails[0]?.options ?? [];
    const known = { vehicleId: accord.id, specLink: submodel?.specLink };
    await get(garage.replaceVehicle({ ...known, oldVehicleId: accord.id }));
    expect(await get(vehicle.getVehicleDetails({ specLink: submodel?.specLink ?? '' }))).toContainEqual(
      having({ attributeName: 'submodel', value: submodel?.description }),
    );

    expect(await get(garage.setDefaultVehicleId(civic.id))).toBe(civic.id);
    expect(await get(garage.getGarage())).toEqual({
      defaultVehicleId: civic.id,
      vehicles: [civic, { ...accord, specLink: submodel?.specLink }],
    });
    expect(await get(garage.removeVehicle(civic.id))).toBe(civic.id);
    expect(await get(garage.getGarage())).toMatchObject({ defaultVehicleId: accord.id });
  });

  test('the nearest store becomes the default one', async () => {
    const { store } = shop.newGuest();
    expect(await get(store.getDefaultStoreId())).toBeUndefined();
    const coordinates = { latitude: 39.74, longitude: -104.97 };
    const nearest = await get(store.setNearestStoreAsDefault({ coordinates, count: 3, isB2CEnabled: true }));
    expect(await get(store.getStoreById(nearest))).toMatchObject({ city: 'Denver' });
    expect(await get(store.getDefaultStoreId())).toBe(nearest);
  });
}
