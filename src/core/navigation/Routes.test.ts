import { Routes } from './Routes';

it('has a target for each screen, under its own name', () => {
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
