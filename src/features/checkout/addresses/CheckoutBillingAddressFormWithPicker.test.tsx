import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import { useBillingAddressForm } from '../creditCards/useBillingAddressForm';
import { savedAddress, storeWithAddresses } from './addressFixture';
import { CheckoutBillingAddressFormWithPicker } from './CheckoutBillingAddressFormWithPicker';

const BillingForm = () => <CheckoutBillingAddressFormWithPicker {...useBillingAddressForm().fieldProps} />;

test('an empty address book offers no picker', async () => {
  render(<BillingForm />, { store: storeWithAddresses([]) });
  await screen.findByPlaceholderText('Enter your First Name');
  expect(screen.queryByRole('combobox', { name: 'Address' })).not.toBeOnTheScreen();
});

test('each picked address replaces the previous one whole, and the blank entry clears the form', async () => {
  const { addressLine2: _, ...house } = savedAddress('2');
  const store = storeWithAddresses([savedAddress('1', { addressLine2: 'Apt 5' }), house]);
  render(<BillingForm />, { store });
  const pick = async (name: string | RegExp) => fireEvent.press(await screen.findByRole('radio', { name }));
  const field = (placeholder: string) =>
    screen.findByPlaceholderText(placeholder, { includeHiddenElements: true });
  await field('Enter your First Name');
  fireEvent.press(screen.getByRole('combobox', { name: 'Address' }));

  await pick(/^1 Main St, Columbus, OH, 43215, /);
  expect(await field('Apt/Unit')).toHaveDisplayValue('Apt 5');
  await pick(/^2 Main St/);
  expect(await field('Enter Billing Address')).toHaveDisplayValue('2 Main St');
  expect(await field('Apt/Unit')).toHaveDisplayValue('');
  await pick('Select from Address Book');
  expect(await field('Enter Billing Address')).toHaveDisplayValue('');
});
