import { expectLogged, loggedMessages } from '@test/log';
import { type RouteName, Routes } from '@/core/navigation/Routes';
import { rootScreens } from './rootScreens';
import { verifyIdentityProtectedRoutes } from './verifyIdentityProtectedRoutes';

const entryOf = (wanted: RouteName) => rootScreens.find(({ name }) => name === wanted);

it('has one screen for every route', () => {
  const names = rootScreens.map(({ name }) => name);
  expect(new Set(names)).toEqual(new Set(Object.keys(Routes)));
  expect(names).toHaveLength(new Set(names).size);
  expect(rootScreens.every(({ component }) => component)).toBe(true);
});

it.each<[RouteName, object | undefined, object]>([
  [
    'AddressBook',
    { eventAction: 'card', authNavigationType: 'sign-up' },
    { eventAction: 'card', authNavigationType: 'sign-up' },
  ],
  ['UserProfile', { eventAction: 'card', authNavigationType: 'sign-up' }, { eventAction: 'card' }],
  [
    'StoredPayments',
    { eventAction: 'card', authNavigationType: 'sign-up' },
    { authNavigationType: 'sign-up' },
  ],
  ['SavedForLater', undefined, {}],
  ['Velmora', undefined, { velmoraProfileRequired: true }],
])("passes the route's options to the guard of %s: %j", (name, params, expected) => {
  expect(entryOf(name)?.getIdentityProtectedOptions?.({ params })).toEqual(expected);
});

it('warns when the list of screens for registered users has fallen behind', () => {
  verifyIdentityProtectedRoutes();
  expect(loggedMessages('warn')).toEqual([]);

  const info = entryOf('Info');
  if (info) info.identityProtected = true;
  verifyIdentityProtectedRoutes();
  expectLogged(
    'warn',
    'Mismatch between identity protected Screens and routes marked as identity protected.',
    { info: { notMarked: ['Info'], notProtected: [] } },
  );
});
