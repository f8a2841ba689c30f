import { Routes } from './Routes';
import {
  BatteryRecommenderRouteNames,
  checkoutAddressRouteNames,
  identityProtectedRouteNames,
  OilBundleBuilderSequenceRouteNames,
} from './routeSequences';

it('has a target for each of the 91 screens, under its own name', () => {
  const names = Object.keys(Routes);
  expect([names.length, names[0], names.at(-1)]).toEqual([91, 'Login', 'CustomerSurvey']);
  for (const [name, makeTarget] of Object.entries(Routes)) {
    const target = (makeTarget as () => string | { name: string })();
    expect(typeof target === 'string' ? target : target.name).toBe(name);
  }
});

it('passes the params on unchanged', () => {
  expect(Routes.StoreDetails({ storeId: '8968' })).toEqual({
    name: 'StoreDetails',
    params: { storeId: '8968' },
  });
  // @ts-expect-error: a store needs its id
  expect(Routes.StoreDetails()).toEqual({ name: 'StoreDetails', params: undefined });
  expect(Routes.Login()).toEqual({ name: 'Login', params: undefined });
  expect(Routes.SignUp()).toBe('SignUp');
  expect(Routes.SavedForLater().params).toEqual({});
  expect(Routes.PasswordResetCheckEmail().params).toEqual({});
});

it('knows the screens of each flow', () => {
  expect(identityProtectedRouteNames).toHaveLength(16);
  expect(OilBundleBuilderSequenceRouteNames).toHaveLength(6);
  expect(BatteryRecommenderRouteNames).toHaveLength(4);
  expect(checkoutAddressRouteNames).toEqual(['CheckoutAddressPicker', 'CheckoutAddressForm']);
});
