import type { OrderItem } from '@client/contract/commerce/cart';
import { Prop65Value } from '@client/contract/commerce/cartEnums';
import { fakeOrderItem } from '@test/fakes';
import { render } from '@test/render';
import { serveApi, signIn } from '@test/serveApi';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Keyboard } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import {
  deliverable,
  fakeEstimate,
  heldPickup,
  heldSameDay,
  openWindow,
  overForToday,
} from '@/features/fulfillment/common/deliveryFixture';
import { showAlert } from '@/platform/system/alert';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { palette } from '@/ui/base/palette';
import { OrderItemCard } from './OrderItemCard';
import { pendingQuantities } from './pendingQuantities';

jest.mock('@/platform/system/alert', () => ({ showAlert: jest.fn() }));

type Props = ComponentProps<typeof OrderItemCard>;

async function show(line: Partial<OrderItem> = {}, overrides: Partial<Props> = {}) {
  serveApi({});
  const handlers = {
    onEditClick: jest.fn(),
    onRemoveClick: jest.fn(),
    onSavedForLaterClick: jest.fn(),
    onQuantityChange: jest.fn(),
    showProductDetails: jest.fn(),
  };
  const card = (fields: Partial<OrderItem>) => (
    <OrderItemCard
      {...handlers}
      orderItem={fakeOrderItem(fields)}
      isLoadingDeliveryInfo={false}
      getProductDeliveryInfo={() => deliverable}
      deliveryEstimate={fakeEstimate()}
      hasSameDayDeliveryEligibleZip
      showQuantityPicker
      {...overrides}
    />
  );
  const { navigation, rerender } = render(card(line));
  await act(async () => {});
  return { ...handlers, navigation, update: (fields: Partial<OrderItem>) => rerender(card(fields)) };
}

const press = (name: string) => fireEvent.press(screen.getAllByRole('button', { name })[0] as never);
const field = () => screen.getByLabelText(/^Quantity \d+$/);
const wait = (ms: number) => act(() => void jest.advanceTimersByTime(ms));

describe('the quantity', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test('a burst of taps is one change, and cancelling it shows the latest quantity of the cart', async () => {
    const announce = jest.spyOn(AccessibilityService, 'announce').mockReturnValue();
    const { onQuantityChange, update } = await show({ quantity: 2 });
    for (const name of ['Increase', 'Increase', 'Decrease', 'Increase', 'Increase']) {
      press(`${name} Quantity`);
      wait(999);
    }
    expect(field()).toHaveDisplayValue('5');
    expect(announce.mock.calls.flat()).toEqual([3, 4, 3, 4, 5].map((quantity) => `Quantity ${quantity}`));
    expect(onQuantityChange).not.toHaveBeenCalled();
    wait(1);
    expect(onQuantityChange.mock.calls).toEqual([
      [expect.objectContaining({ quantity: 2 }), 5, expect.any(Function)],
    ]);

    update({ quantity: 3 });
    fireEvent.changeText(field(), '8');
    act(onQuantityChange.mock.calls[0][2]);
    expect(field()).toHaveDisplayValue('3');
  });

  test.each([
    ['250', '99'],
    ['0', '1'],
    ['.', '3'],
    ['2.7', '2'],
  ])('typing "%s" shows %s', async (typed, shown) => {
    await show({ quantity: 3 });
    fireEvent.changeText(field(), typed);
    expect(field()).toHaveDisplayValue(shown);
    expect(screen.queryByRole('button', { name: 'Increase Quantity', disabled: true }) !== null).toBe(
      shown === '99',
    );
  });

  test('an emptied field counts as 1, but adds no digit to what is typed next', async () => {
    const { onQuantityChange } = await show({ quantity: 3 });
    fireEvent.changeText(field(), '');
    expect(screen.getByPlaceholderText('1')).toHaveDisplayValue('');
    expect(onQuantityChange).not.toHaveBeenCalled();
    fireEvent(field(), 'blur');
    expect(field()).toHaveDisplayValue('1');
    expect(onQuantityChange.mock.calls.map((call) => call[1])).toEqual([1]);
  });

  test('a typed number replaces a pending tap and is sent once, when the keyboard hides', async () => {
    const listen = jest.spyOn(Keyboard, 'addListener');
    const { onQuantityChange } = await show({ quantity: 3 });
    press('Increase Quantity');
    fireEvent(field(), 'focus');
    fireEvent.changeText(field(), '7');
    wait(2000);
    expect(onQuantityChange).not.toHaveBeenCalled();
    act(() => listen.mock.lastCall?.[1]({} as never));
    expect(onQuantityChange).toHaveBeenCalledTimes(1);
    fireEvent(field(), 'blur');
    expect(onQuantityChange.mock.calls.map((call) => call[1])).toEqual([7]);
  });

  test('a press on the order button reports a shown quantity at once, and the timer no more', async () => {
    const { onQuantityChange } = await show({ quantity: 2 });
    press('Increase Quantity');
    act(() => {
      for (const commit of pendingQuantities) commit();
    });
    wait(2000);
    expect(onQuantityChange.mock.calls.map((call) => call[1])).toEqual([3]);
    press('Increase Quantity');
    screen.unmount();
    expect(pendingQuantities.size).toBe(0);
  });

  test('a pending change never reaches the next line of a recycled card', async () => {
    const { onQuantityChange, update } = await show({ quantity: 2 });
    press('Increase Quantity');
    update({ orderItemId: 'other', quantity: 2 });
    wait(2000);
    expect(onQuantityChange).not.toHaveBeenCalled();
    expect(field()).toHaveDisplayValue('2');
  });
});

test('removing asks first, unless the screen will', async () => {
  const asking = await show({ productName: 'Oil Filter' });
  expect(screen.queryByLabelText('Decrease Quantity')).toBeNull();
  for (const button of screen.getAllByRole('button', { name: 'Remove Item' })) {
    expect(button).toHaveProp('accessibilityHint', 'Oil Filter');
  }
  press('Remove Item');
  const [title, question, buttons] = jest.mocked(showAlert).mock.lastCall ?? [];
  expect(title).toBe('');
  expect(question).toBe('Are you sure you want to remove this item from your cart?');
  expect(asking.onRemoveClick).not.toHaveBeenCalled();
  buttons?.find(({ text }) => text === 'Remove')?.onPress?.();
  expect(asking.onRemoveClick).toHaveBeenCalledWith(fakeOrderItem({ productName: 'Oil Filter' }));

  const direct = await show(
    { quantity: 4 },
    { requestRemovalConfirmation: false, showQuantityPicker: false },
  );
  expect(screen.getByText('Qty: 4')).toBeOnTheScreen();
  press('Remove');
  expect(direct.onRemoveClick).toHaveBeenCalledTimes(1);
});

test('only a member can save for later; a guest is asked to sign in', async () => {
  const guest = await show();
  press('Save for Later');
  expect(guest.navigation.getCurrentRoute()?.name).toBe('Login');
  expect(guest.onSavedForLaterClick).not.toHaveBeenCalled();
  screen.unmount();

  await signIn();
  const member = await show();
  press('Save for Later');
  expect(member.onSavedForLaterClick).toHaveBeenCalledWith(fakeOrderItem());
  screen.unmount();
});

test('the name opens the details and reports the selection', async () => {
  const track = jest.spyOn(AnalyticsService, 'trackSelectItem').mockImplementation();
  const { showProductDetails } = await show({ salePrice: 7, prop65: Prop65Value.CANCER });
  expect(screen.getByText('WARNING: Cancer Harm')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'www.P65Warnings.example' })).toBeOnTheScreen();
  fireEvent.press(screen.getByTestId('Product Name'));
  expect(showProductDetails).toHaveBeenCalledTimes(1);
  expect(track).toHaveBeenCalledWith(
    expect.objectContaining({ listName: 'order items list', productPrice: 7 }),
  );
});

const promo = { code: 'A', name: 'A', amount: -1, active: true, promoType: null };

test.each<[Partial<OrderItem>, Partial<Props>, string[]]>([
  [{ promoCodes: [promo] }, {}, []],
  [{ excludedFromPromotions: true }, { activePromoCodes: [promo] }, ['Not Eligible for Promo Code']],
  [
    { excludedFromPromotions: true, promoCodes: [promo], regularPrice: 12, salePrice: 9, coreCharge: 5 },
    { activePromoCodes: [promo], orderItemsLevelPromos: [promo], isEligibleForRebate: true },
    ['Promo Code Applied', 'Included in Bundle', 'Sale', 'Core Refund', 'Potential Rebate'],
  ],
])('badges (%#)', async (line, props, labels) => {
  await show(line, props);
  const badges = screen.queryAllByTestId('Badge');
  expect(badges).toHaveLength(labels.length);
  for (const [index, label] of labels.entries()) expect(badges[index]).toHaveTextContent(label);
});

describe('fulfillment errors', () => {
  const soldOut = { availability: { available: false, quantity: 0 } };
  const sameDay = { fulfillment: heldSameDay(), availability: undefined };
  const windows = (...deliveryWindows: (typeof openWindow)[]) => ({
    deliveryEstimate: fakeEstimate({ deliveryWindows }),
  });
  const unavailable = 'Same Day Home Delivery Unavailable';

  test.each<[string, Partial<OrderItem>, Partial<Props>]>([
    [
      'Currently Out of Stock1 Main StCall the store to order or select a different store.',
      { ...soldOut, fulfillment: heldPickup() },
      {},
    ],
    ['Currently Out of StockShipping charges apply', { ...soldOut, factoryDirectOrder: true }, {}],
    ['Quantity UnavailableDelivering to 27601', { ...sameDay, quantity: 6 }, {}],
    [
      'Same Day Home Delivery is not available after 3 pm.'.repeat(2),
      sameDay,
      { getProductDeliveryInfo: () => overForToday, hasSameDayDeliveryEligibleZip: false },
    ],
    [`${unavailable}ZIP code is out of deliverable area.`, sameDay, { hasSameDayDeliveryEligibleZip: false }],
    [
      `${unavailable}Please try again later.`,
      { fulfillment: heldSameDay({ isMissingShippingInfo: true }) },
      {},
    ],
    [
      `${unavailable}This item is no longer eligible for Same Day Home Delivery.`,
      sameDay,
      { getProductDeliveryInfo: () => undefined },
    ],
    [unavailable, sameDay, { deliveryEstimate: undefined }],
    [
      `${unavailable}Not available after 3 pm.`,
      sameDay,
      windows({ ...openWindow, windowId: '', isExpired: true }),
    ],
    [`${unavailable}No Same Day Home Delivery slots left for today.`, sameDay, windows()],
    ['', sameDay, {}],
    ['', soldOut, { isLoadingDeliveryInfo: true }],
  ])('the box reads "%s" (%#)', async (text, line, props) => {
    await show(line, props);
    if (text) expect(screen.getByTestId('Fulfillment Error')).toHaveTextContent(text);
    else expect(screen.queryByTestId('Fulfillment Error')).toBeNull();
  });

  test('the address edits the line, unless its product has left the catalogue', async () => {
    const { onEditClick, update } = await show({ ...soldOut, fulfillment: heldPickup() });
    expect(screen.getByText('Edit')).toHaveStyle({ color: palette.orvaneRed });
    press('1 Main St');
    update({ fulfillment: heldPickup(), isMissingFromUnbxd: true });
    press('1 Main St');
    expect(onEditClick).toHaveBeenCalledTimes(1);
    expect(screen.getByText('Item unavailable')).toBeOnTheScreen();
    expect(screen.queryByText('Edit')).toBeNull();
  });
});
