import { getStoresRequest, HoursByDateSchema } from './store';

const location = '40.740957,-73.987565';

test('a store search is read from text', () => {
  const query = { count: '60', radius: '1', location: '90,-180', isB2CEnabled: 'false' };
  expect(getStoresRequest.query.parse(query)).toEqual({
    count: 60,
    radius: 1,
    location: '90,-180',
    isB2CEnabled: false,
  });
});

test.each([
  ['location', { location: '91,0' }, 'Coordinates are out of range'],
  ['location', { location: '0,-180.1' }, 'Coordinates are out of range'],
  ['location', { location: '40.74' }, 'Coordinates are not in a valid format'],
  ['location', { location: '40.74,west' }, 'Coordinates are not in a valid format'],
  ['radius', { location, radius: '0' }, expect.any(String)],
  ['isB2CEnabled', { location, isB2CEnabled: 'maybe' }, 'isB2CEnabled must be "true" or "false"'],
])('a store search with a bad %s: %p', (field, query, message) => {
  expect(getStoresRequest.query.safeParse(query).error?.issues).toMatchObject([{ path: [field], message }]);
});

test('a date has opening times unless the store is closed', () => {
  const date = '2024-07-04';
  const open = { date, isClosed: false, open: '07:30', close: '19:00' };
  expect(HoursByDateSchema.parse(open)).toEqual(open);
  expect(HoursByDateSchema.parse({ ...open, isClosed: true })).toEqual({ date, isClosed: true });
  expect(HoursByDateSchema.safeParse({ date, isClosed: false }).success).toBe(false);
});
