import { render } from '@test/render';
import { setFlag } from '@test/setFlag';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { storeWithCart } from '@/features/fulfillment/common/deliveryFixture';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { CartMessageList } from './CartMessageList';

type Props = ComponentProps<typeof CartMessageList>;

const list = (conditions: Partial<Props>) => <CartMessageList {...(conditions as Props)} />;

async function show(conditions: Partial<Props>) {
  const rendered = render(list(conditions), { store: storeWithCart() });
  await act(async () => {});
  return rendered;
}

test('the invitation and what blocks the order come in a fixed order and cannot be closed', async () => {
  const announce = jest.spyOn(AccessibilityService, 'announce').mockReturnValue();
  const { navigation } = await show({
    userNotLogged: true,
    hasRestrictedItems: true,
    hasInvalidDelivery: true,
    hasItemsNoLongerAvailable: true,
    hasMissingOrderItems: true,
  });
  expect(screen.getAllByRole('alert').map(({ props }) => props.accessibilityLabel)).toEqual(
    [
      /^info\. Sign in/,
      /^error\. Sorry, we cannot ship/,
      /both Same Day/,
      /no longer available/,
      /cannot be currently/,
    ].map((text) => expect.stringMatching(text)),
  );
  // What blocks the order is read out as well.
  expect(announce.mock.calls.flat()).toEqual(Array(4).fill(expect.stringMatching(/^error\. /)));
  expect(screen.getAllByText('Attention Required')).toHaveLength(3);
  expect(screen.queryByLabelText('Dismiss alert')).toBeNull();
  fireEvent.press(screen.getByText('Sign In'));
  expect(navigation.getCurrentRoute()?.name).toBe('Login');
});

test('a closed vehicle prompt returns only with its condition; a press on it opens the wizard', async () => {
  const { navigation, rerender } = await show({ hasProductsRequiringFitment: true });
  fireEvent.press(screen.getByLabelText('Dismiss alert'));
  rerender(list({ hasProductsRequiringFitment: true, hasProp65Warning: true }));
  expect(screen.queryByText('Did you mean to?')).toBeNull();
  expect(navigation.getCurrentRoute()?.name).toBe('Home');
  rerender(list({ hasProductsRequiringFitment: false }));
  rerender(list({ hasProductsRequiringFitment: true }));
  fireEvent.press(screen.getByText('Did you mean to?'));
  expect(navigation.getCurrentRoute()?.name).toBe('VehicleWizard');
});

test('the free-shipping note shows only while part of the threshold is missing', async () => {
  const missing = (amount?: number) => ({
    hasStandardDeliveryItems: true,
    amountToQualifyForFreeShipping: amount,
  });
  const { rerender } = await show(missing(5.1));
  expect(screen.getByRole('alert')).toHaveTextContent(
    'Free shipping on $49.50 or moreSpend $5.10 more on eligible items to qualify.',
  );
  expect(screen.getByText('Excludes Factory Direct Shipping products.')).toBeOnTheScreen();
  for (const amount of [0, undefined, 49.5, 60]) {
    rerender(list(missing(amount)));
    expect(screen.queryByRole('alert')).toBeNull();
  }
});

test('the delay notice follows its flag and needs both texts', async () => {
  const flag = LaunchDarklyFlags.ConfigureCartAndCheckoutShippingDelays;
  setFlag(flag, { title: 'Storms', message: '' });
  await show({ hasShipToHomeItems: true });
  expect(screen.queryByText('Storms')).toBeNull();
  await act(async () => setFlag(flag, { title: 'Storms', message: 'A day later' }));
  expect(screen.getByText('Storms')).toBeOnTheScreen();
  fireEvent.press(screen.getByLabelText('Dismiss alert'));
  const announce = jest.spyOn(AccessibilityService, 'announce').mockReset();
  await act(async () => setFlag(flag, { title: 'Storms', message: 'Two days later' }));
  expect(screen.queryByText('Storms')).toBeNull();
  expect(announce).not.toHaveBeenCalled();
});
