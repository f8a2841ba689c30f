/*
 * Tests the garage routes through the sandbox API: adding, choosing, removing and migrating
 * vehicles, and the refusals. A fresh guest logs in before each test, and the helpers send that
 * guest's token, so the tests share no garage.
 */
import {
  AddVehicleResponseSchema,
  GarageSchema,
  MigrateVehicleResponseSchema,
} from '@client/contract/vehicles/garage';
import { fullSpecLinkOf } from '../seed/specLinks';
import { vehicleNamed } from '../seed/vehicles';
import { testApi } from './testApi';

const { send, logInGuest } = testApi();

const accord = vehicleNamed('2014 Honda Accord');
const civic = vehicleNamed('2014 Honda Civic');
const rebel = vehicleNamed('2014 Honda Rebel 250');

/**
 * Set anew by beforeEach; the helpers read it when they are called, not when they are defined.
 */
let token: string;
beforeEach(async () => {
  token = await logInGuest();
});
const add = (vehicle: { id: string }, specLink?: string) =>
  send('POST /user/vehicles', { vehicleId: vehicle.id, specLink }, token);
/**
 * Parsing with the contract's schema makes a reply of the wrong shape fail at once.
 */
const garage = async () => GarageSchema.parse(await send('GET /user/vehicles', undefined, token));

test('the vehicle added last is the default, until another is chosen or it leaves', async () => {
  expect(await garage()).toEqual({ vehicles: [] });

  const specLink = fullSpecLinkOf(accord.id);
  const added = await add(accord, specLink);
  expect(AddVehicleResponseSchema.parse(added)).toEqual({ vehicleId: accord.id, specLink });
  await add(civic);
  await add(rebel);
  expect(await garage()).toEqual({
    defaultVehicleId: rebel.id,
    vehicles: [{ ...accord, specLink }, civic, rebel],
  });

  // The Accord was added first, so only an explicit choice can make it the default here.
  expect(await send('PUT /user/defaultVehicleId', { vehicleId: accord.id }, token)).toEqual({
    defaultVehicleId: accord.id,
  });
  // Removing the default hands its place to the last vehicle left: of Civic and Rebel, the Rebel.
  await send(`DELETE /user/vehicles/${accord.id}`, undefined, token);
  expect(await garage()).toEqual({ defaultVehicleId: rebel.id, vehicles: [civic, rebel] });
});

test('a car gets its specification link on request, a motorcycle has none', async () => {
  await add(accord);
  await add(rebel);
  const migrate = (id: string) => send(`POST /user/vehicles/${id}/migrateToACES`, undefined, token);

  const migrated = MigrateVehicleResponseSchema.parse(await migrate(accord.id));
  expect(await migrate(rebel.id)).toMatchObject({ name: 'MissingACESEquivalentError' });
  // The failed migration leaves its mark too: the Rebel stays in the garage, flagged as having no
  // equivalent.
  expect((await garage()).vehicles).toEqual([
    { ...accord, specLink: migrated.specLink },
    { ...rebel, hasNoACESEquivalent: true },
  ]);
});

// The third row pairs the Accord with the Civic's link. The fourth names a vehicle that exists but
// is not in the new guest's empty garage, which gives the same error as an unknown id.
test.each([
  ['POST /user/vehicles', { vehicleId: '17' }, 'InvalidVehicleIdGarageError'],
  ['POST /user/vehicles', {}, 'ValidationError'],
  ['POST /user/vehicles', { vehicleId: accord.id, specLink: fullSpecLinkOf(civic.id) }, 'BadRequestError'],
  ['PUT /user/defaultVehicleId', { vehicleId: accord.id }, 'InvalidVehicleIdGarageError'],
  ['DELETE /user/vehicles/17', undefined, 'InvalidVehicleIdGarageError'],
])('%s %j is refused with %s', async (operation, body, name) => {
  expect(await send(operation, body, token)).toMatchObject({ name });
});
