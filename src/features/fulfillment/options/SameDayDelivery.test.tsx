import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';
import {
  cartLine,
  deliverable,
  delivery,
  fakeEstimate,
  heldSameDay,
  openWindow,
  overForToday,
  sddMethod,
  storeWithCart,
} from '../common/deliveryFixture';
import { SameDayDelivery } from './SameDayDelivery';

type Props = Partial<ComponentProps<typeof SameDayDelivery>>;
type Responses = Parameters<typeof serveApi>[0];

const line = cartLine('a', 2, heldSameDay());
const option = (availableQuantity: number, zip = '27601') => ({
  mode: FulfillmentMode.SameDayDelivery,
  storeId: '8968',
  deliveryOptions: { ...delivery, zip, availableQuantity },
});
const unavailable = 'Same Day Home Delivery is currently unavailable.';
const refusal = { status: 400, data: { name: ErrorNames.BAD_REQUEST, message: 'No' } };

function renderOption(props: Props = {}, responses: Responses = {}) {
  const requests = serveApi({ 'POST /cart/estimate': { data: fakeEstimate() }, ...responses });
  const onChange = jest.fn();
  render(
    <SameDayDelivery
      orderItem={line}
      quantity={2}
      sddZip="27601"
      deliveryInfo={deliverable}
      fulfillmentOption={option(5)}
      onFulfillmentOptionChange={onChange}
      {...props}
    />,
    { route: 'CartCheckout', store: storeWithCart([line, cartLine('b', 3, heldSameDay())]) },
  );
  return { requests, onChange };
}

async function changeZipCode(zipCode: string) {
  fireEvent.press(await screen.findByRole('button', { name: /Delivering to/ }));
  fireEvent.changeText(screen.getByPlaceholderText('Enter ZIP Code'), zipCode);
  fireEvent.press(screen.getByRole('button', { name: 'Update' }));
}

test.each([
  ['Delivers for free. Order by 3 pm.', { data: fakeEstimate() }, true],
  ['Delivers for $7.50 per order. Order by 3 pm.', { data: fakeEstimate({ totalShippingCost: 7.5 }) }, true],
  ['No Same Day Home Delivery slots left for today.', { data: fakeEstimate({ deliveryWindows: [] }) }, false],
  [
    'Not available after 3 pm.',
    { data: fakeEstimate({ deliveryWindows: [{ ...openWindow, isExpired: true }] }) },
    false,
  ],
  [
    'Not enough quantity available',
    { data: fakeEstimate({ items: [{ sku: '1', zip: '27601', quantity: 2, method: sddMethod(4) }] }) },
    true,
  ],
  ['Please try again later.', { data: fakeEstimate({ items: [] }) }, false],
  [unavailable, { status: 404, data: { name: ErrorNames.NOT_FOUND, message: 'None' } }, false],
  // A failure of no known kind must not promise "Get it today.".
  [unavailable, refusal, false],
])('an estimate reads "%s" (%#)', async (text, response, isOffered) => {
  const { requests, onChange } = renderOption({}, { 'POST /cart/estimate': response });
  await screen.findByText(text);
  expect(!!screen.queryByText('27601')).toBe(isOffered);
  expect(requests.map(({ data }) => data)).toEqual([
    { zip: '27601', items: [{ sku: '1', orderItemId: 'a', quantity: 2 }] },
  ]);
  expect(onChange).not.toHaveBeenCalled();
  if (!isOffered) expectLogged('warn', 'Error while estimating delivery');
});

test.each<[string, Props, number]>([
  ['Same Day Home Delivery is not available after 3 pm.', { deliveryInfo: overForToday }, 0],
  [
    'Same Day Home Delivery is no longer available today.',
    { deliveryInfo: { ...overForToday, storeTimeZone: undefined } },
    0,
  ],
  ['Get it today.', { sddZip: undefined }, 0],
  ['Same Day Home Delivery Unavailable', { deliveryInfo: undefined }, 1],
  // The cart's own estimate was lost.
  ['Delivers for free. Order by 3 pm.', { fulfillmentOption: option(0) }, 1],
])('the option reads "%s"', async (text, props, estimates) => {
  const { requests } = renderOption(props);
  await screen.findByText(text);
  expect(requests).toHaveLength(estimates);
});

test('an estimate that has failed is loaded again once the network is back', async () => {
  renderOption({}, { 'POST /cart/estimate': refusal });
  await screen.findByText(unavailable);
  const requests = serveApi({ 'POST /cart/estimate': { data: fakeEstimate() } });
  for (let gap = 0; gap < 2; gap++) {
    act(() => networkIsBack$.next());
    await screen.findByText('Delivers for free. Order by 3 pm.');
  }
  expect(requests).toHaveLength(1);
});

test('a ZIP code in range is estimated and reported once', async () => {
  const items = [{ sku: '1', zip: '27610', quantity: 2, method: sddMethod(9) }];
  const { requests, onChange } = renderOption(
    {},
    {
      'POST /delivery/eligibility': { data: { deliveryEligibleProducts: items } },
      'POST /cart/estimate': { data: fakeEstimate({ items }) },
    },
  );
  await changeZipCode('27610');
  await screen.findByText(/Order by/);
  expect(requests.slice(1).map(({ data }) => data)).toEqual([
    { zip: '27610', items: [{ sku: '1', quantity: 2 }] },
    { zip: '27610', items: [{ sku: '1', orderItemId: 'a', quantity: 2 }] },
  ]);
  expect(onChange.mock.calls).toEqual([[option(9, '27610')]]);
});

test.each([
  ['Your location is out of range for Same Day Home Delivery.', { data: { deliveryEligibleProducts: [] } }],
  ['Could not retrieve product eligibility', refusal],
])('the form stays open with "%s"', async (message, response) => {
  const { onChange } = renderOption({}, { 'POST /delivery/eligibility': response });
  await changeZipCode('32601');
  await screen.findByText(message);

  fireEvent.press(screen.getByRole('button', { name: 'Cancel' }));
  expect(screen.getByText('Delivers for free. Order by 3 pm.')).toBeOnTheScreen();
  expect(onChange).not.toHaveBeenCalled();
});
