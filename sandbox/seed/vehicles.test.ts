/*
 * Reads all the seeded vehicles through an empty filter, then checks their ids and the format of
 * their engines.
 */
import { vehiclesLike } from './vehicles';

test('every vehicle has an id of its own and an engine that can be read', () => {
  const vehicles = vehiclesLike({});
  expect(new Set(vehicles.map(({ id }) => id)).size).toBe(vehicles.length);
  const unreadable = vehicles.filter(
    ({ engine }) => engine !== 'ELECTRIC' && !/^\d+\.\dL \d+CC [LVHWR]\d+ /.test(engine),
  );
  expect(unreadable).toEqual([]);
});
