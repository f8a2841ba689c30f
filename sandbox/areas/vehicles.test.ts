/*
 * Checks the vehicle routes over HTTP: the stepwise choice from type to engine, lookup by words,
 * VIN and license plate, the refusals, and specification links. Such a link holds the state of a
 * choice: each option comes with the link that results from choosing it, and the tests carry these
 * links from one request to the next. Many answers are parsed with the contract's schemas, so a
 * wrong shape fails before the values are compared.
 */
import { UsedAutocompleteEntitiesSchema } from '@client/contract/catalog/search';
import {
  FullVehicleSchema,
  GetVehiclesDetailsResponseSchema,
  VehicleAttributesResultSchema,
  VehicleOptionsResponseSchema,
  VehicleTypeSchema,
} from '@client/contract/vehicles/vehicle';
import { SpecLinkTransformer } from '@client/services/vehicles/SpecLinkTransformer';
import { z } from 'zod';
import { vehicleNamed } from '../seed/vehicles';
import { testApi } from './testApi';

const { send } = testApi();
const names = z.array(z.string());

test('a vehicle is chosen step by step', async () => {
  expect(z.array(VehicleTypeSchema).parse(await send('GET /vehicles/types'))).toEqual(
    expect.arrayContaining([
      { id: '3', name: 'Car' },
      { id: '6', name: 'Motorcycle' },
    ]),
  );
  const years = names.parse(await send('GET /vehicles/years?type=3'));
  expect([years.length > 40, years.at(-1)]).toEqual([true, '1986']);
  const makes = names.parse(await send('GET /vehicles/makes?type=3&year=2014'));
  expect(makes).toEqual(expect.arrayContaining(['Honda', 'Tesla']));
  expect(makes).not.toContain('Plymouth');
  const models = names.parse(await send('GET /vehicles/models?type=3&year=2014&make=Honda'));
  // Letter case does not decide the order. A plain `sort` would put "CR-V" before "Civic", as
  // capitals precede small letters.
  expect(models.slice(0, 3)).toEqual(['Accord', 'Civic', 'CR-V']);
  const path = 'GET /vehicles?type=3&year=2014&make=Honda&model=Accord';
  const vehicles = z.array(FullVehicleSchema).parse(await send(path));
  expect(vehicles.map(({ engine }) => engine)).toEqual([
    '2.4L 2356CC L4 FI VIN: K24W1',
    '3.5L 3471CC V6 FI VIN: J35Y1',
  ]);
  expect(await send(`GET /vehicles/${vehicles[0]?.id}`)).toEqual(vehicles[0]);
});

test('one make has hundreds of models', async () => {
  const models = await send('GET /vehicles/models?type=9&year=2014&make=Freightliner');
  expect(names.parse(models).length).toBeGreaterThan(400);
});

test('words about a vehicle are completed', async () => {
  const response = await send('GET /vehicles/autocomplete?year=2014&models[0]=Accord&models[1]=Civic');
  expect(UsedAutocompleteEntitiesSchema.parse(response)).toMatchObject({
    type: ['3'],
    year: ['2014'],
    make: ['Honda'],
    model: ['Accord', 'Civic'],
  });
});

// A well-formed VIN or plate that is unknown gives an empty list, not an error. Case and hyphens
// are ignored, but the state counts: HWB-5632 finds the Accord in NY and nothing in OH.
test.each([
  ['vin/1HGCR2F84EA012344', ['Accord']],
  ['vin/1hgcr2f84e', ['Accord']],
  ['vin/1GCVKREC3EZ215530', ['Silverado 1500', 'Silverado 1500']],
  ['vin/1HGCR2F84EA999999', []],
  ['licensePlate?plate=hwb5632&state=NY', ['Accord']],
  ['licensePlate?plate=GMT-2155&state=OH', ['Silverado 1500', 'Silverado 1500']],
  ['licensePlate?plate=HWB-5632&state=OH', []],
  ['licensePlate?plate=AAA-0000&state=HI', ['DeVille']],
])('%s finds %j', async (search, models) => {
  const { vehicles } = VehicleOptionsResponseSchema.parse(await send(`GET /vehicles/${search}`));
  expect(vehicles.map(({ model }) => model)).toEqual(models);
  // `every` is true for an empty list, so the rows without vehicles pass too.
  expect(vehicles.every(({ specLink }) => specLink)).toBe(true);
});

// The first VIN has the letter O, which VINs don't use, where the valid one above has an A.
test.each([
  ['vin/1HGCR2F84EO012344', 'BadRequestError'],
  ['licensePlate?plate=MUCH-TOO-LONG&state=OH', 'BadRequestError'],
  ['licensePlate?plate=HWB-5632', 'ValidationError'],
  ['years', 'ValidationError'],
  ['17', 'NotFoundError'],
  ['details?specLink=https://elsewhere.example/', 'ValidationError'],
])('%s is refused with %s', async (path, name) => {
  expect(await send(`GET /vehicles/${path}`)).toMatchObject({ name, message: expect.any(String) });
});

describe('a specification link', () => {
  const accord = vehicleNamed('2006 Honda Accord');

  async function optionsOf(specLink: string, key: string) {
    // The link has a query of its own and must be encoded, or an `&` in it would split it into
    // parameters of this request.
    const query = `attributes[0]=${key}&dontKnowOption=true&specLink=${encodeURIComponent(specLink)}`;
    const response = await send(`GET /vehicles/vehicleAttributes?${query}`);
    const [attribute] = VehicleAttributesResultSchema.parse(response).attributeDetails;
    return new Map(attribute?.options.map((option) => [option.description, option]));
  }

  async function chosenIn(specLink: string) {
    const response = await send(`GET /vehicles/details?specLink=${encodeURIComponent(specLink)}`);
    const attributes = GetVehiclesDetailsResponseSchema.parse(response);
    // Only values that are not implicit count as chosen, so a bare link gives none.
    return attributes.filter(({ implicit }) => !implicit).map(({ value }) => value);
  }

  test('grows with each choice, which narrows the next, and forgets what the app clears', async () => {
    const bare = `https://vehicles.orv-shop.example/specification?baseVehicle=${accord.id}`;
    expect(await chosenIn(bare)).toEqual([]);

    const submodels = await optionsOf(bare, 'submodel');
    expect([...submodels.keys()]).toEqual(['DX', 'LX', 'EX', 'EX-L', "I Don't Know"]);
    // Not knowing adds nothing to the link.
    expect(submodels.get("I Don't Know")).toMatchObject({ id: 0, specLink: bare });
    const richest = submodels.get('EX-L')?.specLink ?? '';
    expect([...(await optionsOf(bare, 'transmissionControlType')).keys()]).toContain('Manual');
    // EX-L leaves one transmission, while the bare link also offers Manual. With a single option
    // even "I Don't Know" is missing, though `optionsOf` asks for it.
    const transmissions = await optionsOf(richest, 'transmissionControlType');
    expect([...transmissions.keys()]).toEqual(['Automatic']);

    const full = transmissions.get('Automatic')?.specLink ?? '';
    expect(await chosenIn(full)).toEqual(['EX-L', 'Automatic']);
    // The app's own transformer edits the link, so this also checks that it understands links made
    // by the sandbox.
    const transformer = new SpecLinkTransformer(full);
    transformer.eraseAttributes(['submodel']);
    expect(await chosenIn(transformer.getUrl())).toEqual(['Automatic']);
  });
});
