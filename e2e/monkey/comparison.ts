import { isDeepStrictEqual } from 'node:util';
import { areAddressesEqual } from '@client/services/customer/addressComparison';
import { findStore } from '../../sandbox/seed/stores';
import { shippingAddressOf } from '../../sandbox/world/cart';
import { countCart } from '../../sandbox/world/countCart';
import type { World } from '../../sandbox/world/createWorld';
import { toDollars } from '../../sandbox/world/money';
import { readPartialOrder } from '../../sandbox/world/orders';
import type { User } from '../../sandbox/world/User';
import type { Monkey } from './Monkey';
import type { View } from './readScreen';

/** Something of the shopper's own that a screen shows, beside what the server holds. */
interface Pair {
  what: string;
  shown: unknown;
  held: unknown;
  /** The calls that load it. If the last of them or a later change failed, the screen can't know better. */
  loadedBy: RegExp;
}

const sorted = (texts: (string | undefined)[]) =>
  texts.map(String).sort((one, other) => one.localeCompare(other));

const vehiclePaths = /^\/user\/vehicles$/;
const cartPaths = /^\/cart(\/light|\/partialItems|.*GetCart)?$/;

/** Reads the screen in front. What it doesn't show isn't compared. */
function* pairUp({ route, texts, labels }: View, world: World, user: User): Generator<Pair> {
  const { account, garage, addressBook, cart, wallet } = user;
  const captures = (source: string[], pattern: RegExp) =>
    source.flatMap((text) => pattern.exec(text)?.[1] ?? []);
  /** The texts that stand so many places after a heading. */
  const textsAfter = (heading: RegExp, distance = 1) =>
    texts.flatMap((text, index) => (heading.test(text) ? [texts[index + distance]] : []));
  const present = (text: string) => (texts.includes(text) ? text : 'something else');
  const total = cart.lines.reduce((sum, { quantity }) => sum + quantity, 0);
  const defaultVehicle = garage.vehicles.find(({ id }) => id === garage.defaultVehicleId);

  const [greeting] = captures(texts, /^Hi, (.+)/);
  if (greeting && texts.includes('Contact')) {
    yield {
      what: 'who is signed in',
      shown: greeting,
      held: account?.firstName ?? 'Guest',
      loadedBy: /^\/user$/,
    };
    const [count = '0'] = captures(labels, /^(\d+) items? in cart$/);
    yield { what: 'the number of items in the cart', shown: Number(count), held: total, loadedBy: cartPaths };
  }
  // The tab bar's trays cover it without being modal.
  if (route === 'Home' && labels.includes('Search Parts')) {
    const vehicle = defaultVehicle
      ? `${defaultVehicle.year} ${defaultVehicle.model}`
      : 'Add a Vehicle to See Exact Fit Parts';
    yield { what: 'the default vehicle', shown: present(vehicle), held: vehicle, loadedBy: vehiclePaths };
    const store = findStore(user.defaultStoreId ?? '')?.address ?? 'Please Choose a Store';
    yield { what: 'the default store', shown: present(store), held: store, loadedBy: /store/i };
  }
  if (route === 'VehicleGarage') {
    const others = garage.vehicles.filter((vehicle) => vehicle !== defaultVehicle);
    const nameOf = ({ year, make, model }: (typeof others)[number]) => `${year} ${make} ${model}`;
    yield {
      what: 'the garage',
      shown: [...textsAfter(/^Selected$/), ...sorted(textsAfter(/^Select$/))],
      held: [...(defaultVehicle ? [nameOf(defaultVehicle)] : []), ...sorted(others.map(nameOf))],
      loadedBy: vehiclePaths,
    };
  }
  if (route === 'AddressBook') {
    const addresses = addressBook.addresses.filter(({ isPayPalAddress }) => !isPayPalAddress);
    const streets = (isDefault: boolean) =>
      addresses
        .filter(({ isDefaultUserAddress }) => isDefaultUserAddress === isDefault)
        .map(({ addressLine1, addressLine2 }) => [addressLine1, addressLine2].filter(Boolean).join(', '));
    yield {
      what: 'the address book',
      shown: [...textsAfter(/^Selected$/, 2), ...sorted(textsAfter(/^Select$/, 2))],
      held: [...streets(true), ...sorted(streets(false))],
      loadedBy: /^\/user\/addresses$/,
    };
  }
  if (route === 'StoredPayments') {
    yield {
      what: 'the stored cards',
      shown: sorted(captures(texts, /^(\d{4})$/)),
      held: sorted(wallet.cards.map(({ maskedPan }) => maskedPan.slice(-4))),
      loadedBy: /^\/wallet\/cards$/,
    };
  }
  if (route === 'OrderDetails') {
    const [orderId] = textsAfter(/^Order No\.$/);
    const order = user.orders.find((candidate) => candidate.orderId === orderId);
    const status = order && readPartialOrder(world, order)?.orderStatus;
    const isCanceled = (text = '') => /cancel/i.test(text);
    // The other changes of an order happen by themselves.
    if (status)
      yield {
        what: 'whether the order is cancelled',
        shown: textsAfter(/^Order Status$/).some(isCanceled),
        held: isCanceled(status),
        loadedBy: /order/i,
      };
  }
  if (route === 'CartCheckout') {
    const parts = captures(texts, /^Part #(.+)/);
    yield {
      what: "the cart's lines",
      shown: sorted(parts),
      held: sorted(cart.lines.map(({ product }) => product.partNumber)),
      loadedBy: cartPaths,
    };
    const [orderTotal] = textsAfter(/^Order Total$/);
    if (orderTotal) {
      yield {
        what: "the cart's total",
        shown: Number(orderTotal.replace(/[$,]/g, '')),
        held: toDollars(countCart(world, user).total),
        loadedBy: cartPaths,
      };
    }
    const street = shippingAddressOf(user)?.addressLine1;
    if (street && texts.includes('Shipping Address')) {
      yield { what: 'the shipping address', shown: present(street), held: street, loadedBy: /address/i };
    }
    const { firstName, lastName } = cart.pickupPerson ?? {};
    // An order that is only shipped doesn't show it.
    if (texts.some((text) => text.startsWith('Authorize'))) {
      yield {
        what: 'who picks the order up',
        shown: textsAfter(/^Authorized Pickup Person$/, -1),
        held: lastName ? [`${firstName} ${lastName}`] : [],
        loadedBy: /pickupPerson|^\/cart/,
      };
    }
  }
}

/** Counts what goes only when the shopper deletes it. Equal addresses become one when one of them is made the default. */
export function countBelongings({ sandbox }: Monkey) {
  const { user } = sandbox.findUser();
  const addresses = user?.addressBook.addresses ?? [];
  const isFirst = (address: (typeof addresses)[number]) =>
    addresses.find((other) => areAddressesEqual(other, address)) === address;
  return {
    user,
    vehicles: user?.garage.vehicles.length ?? 0,
    addresses: addresses.filter(isFirst).length,
    cards: user?.wallet.cards.length ?? 0,
  };
}

export function reportLosses(monkey: Monkey, before: ReturnType<typeof countBelongings>) {
  const now = countBelongings(monkey);
  if (now.user !== before.user) return;
  for (const kind of ['vehicles', 'addresses', 'cards'] as const)
    if (now[kind] < before[kind]) monkey.report(`The server has lost some of the shopper's ${kind}`);
}

/**
 * Waits until the app and the server are at rest, and reports what the screen in front shows wrongly. By then the app has
 * learned of every change, or has told it as failed.
 */
export function compareWithServer({ page, sandbox, screen, report }: Monkey) {
  return sandbox.on('good', async () => {
    if (!(await sandbox.rest())) return;
    await screen.settle(2000);
    const { view } = screen;
    const { world, user } = sandbox.findUser();
    if (!user || !screen.isReady || view.isCovered || !sandbox.isAtRest()) return;
    const loyaltyNumber = await page.evaluate(
      () => JSON.parse(sessionStorage.getItem('UserState_UserProfile') ?? '{}').payload?.loyaltyNumber,
    );
    const membership: Pair = {
      what: 'the loyalty number',
      shown: loyaltyNumber,
      held: user.account?.membership?.loyaltyNumber,
      loadedBy: /^\/user$/,
    };
    for (const { what, shown, held, loadedBy } of [...pairUp(view, world, user), membership]) {
      if (isDeepStrictEqual(shown, held) || sandbox.hasFailedToLoad(loadedBy)) continue;
      report(
        `The app shows ${what} wrongly`,
        `on ${view.route}\nshown: ${JSON.stringify(shown)}\nheld: ${JSON.stringify(held)}`,
      );
    }
  });
}
