import { fakeStore } from '@test/fakes';
import { getPickupEntries } from './getPickupEntries';

// One letter per store; capitals have stock.
test.each([
  ['aBcDEF', 'a', '', 'aBDE'],
  ['ABCDE', 'A', '', 'ABCD'],
  ['ABCDE', 'Z', '', 'ABC'],
  ['BaCDE', 'a', '', 'BaCD'],
  ['aBCDE', 'a', 'Cary', 'BCD'],
  ['ABCDE', 'A', 'Cary', 'ABC'],
])('of %s, with the current store %s and the phrase "%s", %s are shown', (ids, current, phrase, shown) => {
  const entries = [...ids].map((id) => ({ store: fakeStore({ id }), enabled: id === id.toUpperCase() }));
  expect(getPickupEntries(entries, current, phrase).map(({ store }) => store.id)).toEqual([...shown]);
});
