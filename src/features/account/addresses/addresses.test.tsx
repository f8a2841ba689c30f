import type { Address } from '@client/contract/customer/address';
import { UserType } from '@client/contract/customer/userEnums';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { render } from '@test/render';
import { heldBack, serveApi, signIn } from '@test/serveApi';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { Routes } from '@/core/navigation/Routes';
import { getIsSavingAddress, initialAddress } from '@/core/store/addresses';
import * as alert from '@/platform/system/alert';
import { AddressBook } from './AddressBook';
import { AddressFormContainer } from './AddressFormContainer';

const work: Address = {
  ...initialAddress,
  addressId: 'work',
  firstName: 'Ann',
  lastName: 'Lee',
  addressLine1: '5 Oak St',
  city: 'Columbus',
  state: 'OH',
  zipCode: '43215',
  phone1: '6145550177',
  email1: 'ann@example.com',
};
const home = { ...work, addressId: 'home', addressLine1: '9 Elm St', isDefaultUserAddress: true };
const book = { 'GET /user/addresses': { data: { addresses: [work, home] } } };

const edit = (address?: Address) =>
  render(<AddressFormContainer />, { route: Routes.AddressForm({ address }), openedFrom: ['AddressBook'] });
function renameAndSave() {
  fireEvent.changeText(screen.getByPlaceholderText('Enter your First Name'), 'A');
  fireEvent.press(screen.getByRole('button', { name: 'Save' }));
}

beforeEach(() => signIn());

it('lists the default address first, and reports a failure to change it', async () => {
  serveApi({ ...book, 'POST /user/replaceAddress': { status: 500 } });
  render(<AddressBook />, { route: 'AddressBook' });
  await screen.findByLabelText('Add New Address');
  expect(screen.getAllByText(/ St$/).map(({ props }) => props.children)).toEqual(['9 Elm St', '5 Oak St']);
  fireEvent.press(screen.getByText('5 Oak St'));
  await screen.findByText(/Could not set this address as default/);
});

it('stays open until another address is the default, because signing out halfway would lose the former one', async () => {
  const replaced = heldBack({ status: 500 });
  serveApi({ ...book, 'POST /user/replaceAddress': replaced.respond });
  const { navigation } = render(<AddressBook />, { route: 'AddressBook', openedFrom: ['Home'] });
  await screen.findByLabelText('Add New Address');
  fireEvent.press(screen.getByText('5 Oak St'));
  for (const modal of screen.UNSAFE_getAllByType(Modal)) fireEvent(modal, 'requestClose');
  expect(navigation.getCurrentRoute()?.name).toBe('AddressBook');
  replaced.release();
  await screen.findByText(/Could not set this address as default/);
});

it.each([
  ['city', 'Refused'],
  ['email1', /Oops, something went wrong!/],
  ['addressLine2', /Oops, something went wrong!/],
])("shows the server's refusal of %s as %s", async (field, shown) => {
  const data = { name: ErrorNames.VALIDATION, data: { errors: { [field]: { message: 'Refused' } } } };
  serveApi({ ...book, 'POST /user/replaceAddress': { status: 400, data } });
  edit(work);
  renameAndSave();
  await screen.findByText(shown);
  expect(screen.getByRole('button', { name: 'Save', disabled: field === 'city' })).toBeTruthy();
});

it.each([
  ['default', home],
  ['ordinary', work],
])(
  'saves the %s address to the end after the screen has closed, and the book waits for it',
  async (_, address) => {
    const requests = serveApi({
      ...book,
      'POST /user/replaceAddress': { data: { addressId: 'new' } },
      'GET /user': { data: { userId: 'ann', type: UserType.REGISTERED } },
    });
    const { navigation, store } = edit(address);
    renameAndSave();
    act(() => navigation.goBack());
    expect(getIsSavingAddress(store.getState())).toBe(true);
    await waitFor(() => expect(getIsSavingAddress(store.getState())).toBe(false));
    expect(requests.map(({ url }) => url)).toContain('/user/replaceAddress');
  },
);

it('is covered while it saves: what is typed meanwhile would be lost', async () => {
  const saved = heldBack({ status: 500 });
  serveApi({ ...book, 'POST /user/replaceAddress': saved.respond });
  edit(work);
  renameAndSave();
  await screen.findByLabelText('Loading');
  saved.release();
  await screen.findByText(/Oops, something went wrong!/);
});

it('says at once that a saved address lacks its phone', async () => {
  edit({ ...work, phone1: undefined });
  await screen.findByText('Phone is required');
});

it('stays open with a plain toast when the default address cannot be saved', async () => {
  serveApi({ ...book, 'POST /user/replaceAddress': { status: 500 } });
  const { navigation } = edit(home);
  renameAndSave();
  await screen.findByText('Oops, something went wrong!');
  await screen.findByRole('button', { name: 'Save', disabled: false });
  expect(navigation.getCurrentRoute()?.name).toBe('AddressForm');
});

it('deletes only after the confirmation, and stays open when that fails', async () => {
  const showAlert = jest.spyOn(alert, 'showAlert').mockImplementation(() => {});
  const data = { name: ErrorNames.BAD_REQUEST, message: 'An order uses this address' };
  const requests = serveApi({ 'DELETE /user/addresses/work': { status: 400, data } });
  const { navigation } = edit(work);
  await act(async () => fireEvent.press(screen.getByText('Delete')));
  expect(requests).toEqual([]);
  act(() => showAlert.mock.lastCall?.[2]?.find(({ text }) => text === 'Delete')?.onPress?.());
  await screen.findByText(data.message);
  expect(navigation.getCurrentRoute()?.name).toBe('AddressForm');
});

it('stays open while it deletes, so that the book lists no address that is gone', async () => {
  jest.spyOn(alert, 'showAlert').mockImplementation((_title, _text, buttons) => buttons?.at(-1)?.onPress?.());
  const deleted = heldBack({ status: 500 });
  serveApi({ 'DELETE /user/addresses/work': deleted.respond });
  const { navigation } = edit(work);
  fireEvent.press(screen.getByText('Delete'));
  for (const modal of screen.UNSAFE_getAllByType(Modal)) fireEvent(modal, 'requestClose');
  expect(navigation.getCurrentRoute()?.name).toBe('AddressForm');
  deleted.release();
  await screen.findByText(/Oops, something went wrong!/);
});

it('says that a book could not be loaded, in words for shoppers, and loads it again on the next visit', async () => {
  let response: { status: 500 } | (typeof book)['GET /user/addresses'] = { status: 500 };
  serveApi({ 'GET /user/addresses': () => response });
  const { navigation } = render(<AddressBook />, { route: 'AddressBook' });
  await screen.findByText('Oops, something went wrong!');
  expect(screen.getByText('Your Address Book is Empty')).toBeTruthy();
  response = book['GET /user/addresses'];
  act(() => navigation.navigate('Search', {}));
  act(() => navigation.goBack());
  await screen.findByText('9 Elm St');
});

it('counts a book with only a PayPal address as empty', async () => {
  serveApi({ 'GET /user/addresses': { data: { addresses: [{ ...work, isPayPalAddress: true }] } } });
  render(<AddressBook />, { route: 'AddressBook' });
  await screen.findByLabelText('Add New Address');
  expect(screen.getByText('Your Address Book is Empty')).toBeTruthy();
});
