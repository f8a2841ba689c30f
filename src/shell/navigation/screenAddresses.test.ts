import { screenAddresses } from './screenAddresses.web';

const toPath = (name: string, params?: object) =>
  screenAddresses.getPathFromState?.({ routes: [{ name: 'Home' }, { name, params }] });
const toRoutes = (path: string) => screenAddresses.getStateFromPath?.(path)?.routes;

it('comes back to the same screen, with the first one below it', () => {
  const params = { storeId: '4411', distance: 2.5, storeDetailsOptions: { preselectedStoreId: 'a&b' } };
  const path = toPath('StoreDetails', { ...params, goBack: () => {} });
  expect(toRoutes(path ?? '')).toEqual([{ name: 'Home' }, { name: 'StoreDetails', params }]);
});

it.each([
  ['/', []],
  ['/?os=ios', []],
  ['/Nowhere', []],
  ['/constructor', []],
  ['/Info?os=ios', [{ name: 'Info', params: {} }]],
  ['/CheckoutGiftCardForm', [{ name: 'CartCheckout' }]],
  ['/CheckoutPickupPerson', [{ name: 'CartCheckout' }]],
])('understands %s', (path, expected) => {
  expect(toRoutes(path)).toEqual([{ name: 'Home' }, ...expected]);
});

it('keeps a reset key out of the address, and starts the reset over after a reload', () => {
  const path = toPath('PasswordResetByEmailFillInForm', { email: 'ann@example.com', resetKey: 'secret' });
  expect(path).toBe('/PasswordResetByEmailFillInForm');
  expect(toRoutes(path ?? '')).toEqual([{ name: 'Home' }, { name: 'PasswordReset' }]);
});

it('keeps the address of the first screen bare', () => {
  expect(toPath('Home')).toBe('/');
});
