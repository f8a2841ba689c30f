import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import type { Fulfillment } from '@client/contract/commerce/fulfillment';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { TemporaryUserStateRepository } from '@client/core/identity/TemporaryUserStateRepository';
import type { Page } from 'playwright-core';
import { firstValueFrom as get } from 'rxjs';
import { currentAppLifecycleVersion } from '@/core/store/migrations/appLifecycleMigration';
import { currentCartVersion } from '@/core/store/migrations/cartMigration';
import { currentGarageVersion, currentStoresVersion } from '@/core/store/migrations/unchangedSlices';
import { sandboxControl } from '../sandbox/control/sandboxControl';
import { seededPassword } from '../sandbox/seed/people';
import { productNumbered } from '../sandbox/seed/products';
import { fullSpecLinkOf } from '../sandbox/seed/specLinks';
import { findStore } from '../sandbox/seed/stores';
import { vehicleNamed } from '../sandbox/seed/vehicles';
import { testClient } from '../sandbox/testClient';

type Entries = Record<string, string>;
type Stored = { plain?: Entries; secure?: Entries };

/** Writes into the phone's storages before the app next starts. Only once: a reload finds what the app left. */
function preloadPage(page: Page, entries: Stored) {
  return page.addInitScript(
    ({ mark, plain, secure }) => {
      if (window !== top || location.protocol !== 'http:' || localStorage.getItem(mark)) return;
      Object.assign(localStorage, plain, { [mark]: 'done' });
      Object.assign(sessionStorage, secure);
    },
    { ...entries, mark: `preloaded-${randomUUID()}` },
  );
}

const mapToJson = (record: object, wrap = (value: unknown) => value): Entries =>
  Object.fromEntries(Object.entries(record).map(([key, value]) => [key, JSON.stringify(wrap(value))]));

/** A slice as redux-persist stores it. */
const storedSlice = (key: string, version: number, fields: object): Entries => ({
  [`persist:${key}`]: JSON.stringify(mapToJson({ ...fields, _persist: { version, rehydrated: true } })),
});

const secureEntries = (values: object) => mapToJson(values, (payload) => ({ payload }));

/** `textSize` is the app's font size setting, in percent. */
export type Phone = { os: 'android' | 'ios'; textSize: number };

const storedLifecycle = (fontSizePercentage: number, isFirstLaunch: boolean) =>
  storedSlice('app-lifecycle', currentAppLifecycleVersion, { fontSizePercentage, isFirstLaunch });

/** The home screen asks for the location once a day. */
const askedForLocationAt = (time: number): Entries => ({
  'LastPermissionRequestTimestamp-location': `${time}`,
});

/** The steps of `createSteps` for the browser. */
export async function createPreparation(page: Page, origin: string, { os, textSize }: Phone) {
  const preload = (entries: Stored) => preloadPage(page, entries);
  await preload({
    plain: { ...storedLifecycle(textSize, true), ...askedForLocationAt(Date.now()) },
    secure: { 'preview-os': os },
  });
  return {
    ...createSteps(origin, { textSize, preload, hasStarted: () => page.url() !== 'about:blank' }),

    /** Lets the home screen ask for the location. By default the shopper has already been asked today. */
    wasNotAskedForLocation: () => preload({ plain: askedForLocationAt(0) }),

    /** Shares the shopper's location: coordinates, or the number of the store they are at. Works at any time. */
    async isAt(place: string | { latitude: number; longitude: number } = '1201') {
      const coordinates = typeof place === 'string' ? findStore(place)?.coordinates : place;
      assert.ok(coordinates, `The seed has no store ${place}`);
      await page.context().grantPermissions(['geolocation']);
      await page.context().setGeolocation(coordinates);
    },
  };
}

interface Target extends Pick<Phone, 'textSize'> {
  /** Writes into the phone's storages. */
  preload: (entries: Stored) => Promise<unknown>;
  hasStarted: () => boolean;
}

/**
 * What the shopper did before the journey begins. Each step goes through the sandbox's API, and the phone then holds
 * what the app would have stored. Call these before opening the app and before making any request fail.
 */
export function createSteps(origin: string, { textSize, preload, hasStarted }: Target) {
  // A first launch discards whatever is stored.
  const launchedBefore = storedLifecycle(textSize, false);

  const user = new TemporaryUserStateRepository();
  const api = testClient(origin, {}, user);

  async function prepare(step: () => Promise<unknown>) {
    assert.ok(!hasStarted(), 'Prepare the shopper before opening the app');
    await step();
    const [garage, defaultStoreId = null, { partialOrderItems }] = await Promise.all([
      get(api.garage.getGarage()),
      get(api.store.getDefaultStoreId()),
      get(api.cart.getPartialOrderItems()),
    ]);
    await preload({
      plain: {
        ...launchedBefore,
        ...storedSlice('garage', currentGarageVersion, garage),
        ...storedSlice('stores', currentStoresVersion, { defaultStoreId }),
        ...storedSlice('cart', currentCartVersion, { partialOrderItems }),
      },
      secure: secureEntries({
        UserState_UserProfile: await get(user.readUserProfile()),
        UserState_IdentityTokens: await get(user.readIdentityTokens()),
      }),
    });
    // The journal is for what the app sends.
    await sandboxControl(origin).clearJournal();
  }

  return {
    /** The client library as the prepared shopper: for further steps, and for checking the server's state. */
    api,

    /** Signs in as one of the seeded people. Call it first: the other steps are otherwise a guest's. */
    isSignedIn: (name = 'vip') => prepare(() => get(api.auth.loginRegisteredUser(credentialsOf(name)))),

    /** The phone holds a member's token that the API refuses and, with a name, that person's credentials. */
    hasExpiredSession: (name?: string) =>
      preload({
        plain: launchedBefore,
        secure: secureEntries({
          UserState_UserProfile: { userId: '1', type: 'registered', loyaltyNumber: '77' },
          UserState_IdentityTokens: { token: 'refused' },
          ...(name && { UserState_UserCredentials: credentialsOf(name) }),
        }),
      }),

    /** Adds a seeded vehicle, with all its attributes known, and makes it the default one. */
    async hasVehicle(words = '2014 Honda Accord 2.4L') {
      const vehicle = vehicleNamed(words);
      await prepare(async () => {
        await get(api.garage.addVehicle({ vehicleId: vehicle.id, specLink: fullSpecLinkOf(vehicle.id) }));
        await get(api.garage.setDefaultVehicleId(vehicle.id));
      });
      return vehicle;
    },

    hasStore: (storeId = '1201') => prepare(() => get(api.store.setDefaultStoreId(storeId))),

    /** Adds a seeded product by its part number: to be shipped, unless `pickupAt` names a store. */
    async hasInCart(
      partNumber: string,
      { quantity = 1, pickupAt }: { quantity?: number; pickupAt?: string } = {},
    ) {
      const product = productNumbered(partNumber);
      const fulfillment: Fulfillment = pickupAt
        ? { mode: FulfillmentMode.StorePickup, options: { storeId: pickupAt } }
        : { mode: FulfillmentMode.HomeShipping };
      await prepare(() => get(api.cart.addItem({ productId: product.id, quantity, fulfillment })));
      return product;
    },
  };
}

const credentialsOf = (name: string) => ({ email: `${name}@example.com`, password: seededPassword });
