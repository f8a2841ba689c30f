import { CoordinatesSchema, VehicleAttributesRequestSchema, VehicleSpecAttributesSchema } from './vehicle';

test.each([
  [90, -180, true],
  [-90, 180, true],
  [90.0001, 0, false],
  [0, -180.0001, false],
])('a point at %p, %p: %p', (latitude, longitude, valid) => {
  expect(CoordinatesSchema.safeParse({ latitude, longitude }).success).toBe(valid);
});

test('the query of the attribute options is read from text', () => {
  const query = {
    attributes: ['brakeABS'],
    specLink: 'https://aces.example/vehicle?submodel=4',
    dontKnowOption: 'true',
  };
  expect(VehicleAttributesRequestSchema.parse(query)).toEqual({ ...query, dontKnowOption: true });

  for (const fault of [
    { dontKnowOption: undefined },
    { dontKnowOption: 'yes' },
    { specLink: 'submodel=4' },
  ]) {
    expect(VehicleAttributesRequestSchema.safeParse({ ...query, ...fault }).success).toBe(false);
  }
});

test('only a compound attribute of a specification has elements, and it must', () => {
  const attribute = {
    value: '2.2L L4',
    attributeName: 'engineBase',
    attributeLabel: 'Engine',
    implicit: true,
  };
  const accepts = (more: object) => VehicleSpecAttributesSchema.safeParse({ ...attribute, ...more }).success;
  expect(accepts({ type: 'simple' })).toBe(true);
  expect(accepts({ type: 'collection' })).toBe(true);
  expect(accepts({ type: 'compound', elements: [{ value: '135' }] })).toBe(true);
  expect(accepts({ type: 'compound' })).toBe(false);
});
