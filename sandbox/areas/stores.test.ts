/*
 * Checks the store routes over HTTP: the search by distance, single stores with their hours, and
 * the default store of a user. The tests share one sandbox and its clock, so the test that
 * replaces `world.now` changes the time for those after it too.
 */
import { GeoSearchResponseSchema, StoreSchema } from '@client/contract/vehicles/store';
import { testApi } from './testApi';

const api = testApi();
const { send, logInGuest } = api;

const search = async (query: string) => GeoSearchResponseSchema.parse(await send(`GET /stores?${query}`));
const idsOf = ({ stores }: { stores: { id: string }[] }) => stores.map(({ id }) => id);

test('a search returns the nearest stores first, in batches', async () => {
  const columbus = 'location=39.9612,-82.9988';
  const nearest = await search(`${columbus}&isB2CEnabled=true&isOnlineEnabled=true`);
  // Store 1209 is permanently closed, 1210 is not in the web shop, and Cleveland is too far away.
  expect(idsOf(nearest)).toEqual(['1201', '1202', '1203', '1204', '1205', '1206', '1207', '1208']);
  expect(nearest.stores[0]).toMatchObject({ distanceMiles: 0, city: 'Columbus' });

  const first = await search(`${columbus}&radius=200&count=10`);
  const next = await search(`${columbus}&radius=200&count=10&nextCursor=${first.nextCursor}`);
  // Twelve stores lie within 200 miles: ten in the first batch, ending with 1223, and two in the
  // next. That batch would end at 20, beyond the twelve, so it has no cursor.
  expect([idsOf(first).at(-1), ...idsOf(next)]).toEqual(['1223', '1222', '1221']);
  expect(next.nextCursor).toBeUndefined();
});

test.each([
  ['Bismarck, far from all stores', 'location=46.81,-100.78', []],
  ['the test stores', 'location=0,0', ['9901', '9902', '9903']],
])('a search at %s', async (_place, query, ids) => {
  expect(idsOf(await search(query))).toEqual(ids);
});

test.each([
  ['/stores?location=', 'ValidationError'],
  ['/stores?location=91,0', 'ValidationError'],
  ['/stores/17', 'NotFoundError'],
  ['/stores/1209', 'ClosedStoreError'],
])('%s is refused with %s', async (path, name) => {
  expect(await send(`GET ${path}`)).toMatchObject({ name });
});

test('a store returns its hours starting with today in its own time zone', async () => {
  // 06:30 UTC is 01:30 on the 27th in Columbus and 21:30 on the 26th in Anchorage, so one instant
  // gives two first dates.
  api.world.now = () => Date.parse('2026-12-27T06:30:00Z'); // Sunday in Ohio, Saturday evening in Alaska
  const [columbus, workshop, anchorage] = await Promise.all(
    ['1201', '1208', '9101'].map(async (id) => StoreSchema.parse(await send(`GET /stores/${id}`))),
  );
  expect(columbus?.hoursByDate).toHaveLength(7);
  expect(columbus?.hoursByDate[0]).toEqual({
    date: '2026-12-27',
    isClosed: false,
    open: '09:00',
    close: '19:00',
  });
  // `toEqual` makes sure that a closed day carries no opening times.
  expect(workshop?.hoursByDate[0]).toEqual({ date: '2026-12-27', isClosed: true });
  expect(workshop?.hours.at(-1)).toEqual({});
  expect(anchorage?.hoursByDate[0]).toMatchObject({ date: '2026-12-26', close: '21:00' });
});

test('a user has the default store that was chosen last', async () => {
  const token = await logInGuest();
  const defaultStore = () => send('GET /user/defaultStoreId', undefined, token);
  const choose = (storeNumber: string) => send('PUT /user/defaultStoreId', { storeNumber }, token);

  expect(await defaultStore()).toEqual({});
  expect(await choose('1206')).toEqual({ defaultStoreId: '1206' });
  // A closed store is refused before anything is saved, so the next read still finds 1206.
  expect(await choose('1209')).toMatchObject({ name: 'NotFoundError' });
  expect(await defaultStore()).toEqual({ defaultStoreId: '1206' });
  // Without a token the answer is empty rather than an error.
  expect(await send('GET /user/defaultStoreId')).toEqual({});
});
