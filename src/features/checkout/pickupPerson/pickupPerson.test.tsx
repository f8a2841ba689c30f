import { loggedMessages } from '@test/log';
import { render } from '@test/render';
import { heldBack, serveApi, signIn } from '@test/serveApi';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Routes } from '@/core/navigation/Routes';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';
import { CartService } from '@/core/thunks/CartService';
import { CheckoutPickupPersonForm } from './CheckoutPickupPersonForm';
import { CheckoutPickupPersonSection } from './CheckoutPickupPersonSection';

const pickupPerson = { firstName: 'Bo', lastName: 'Lee', email: 'bo@example.com', phone: '6142345678' };
const refusal = { status: 400, data: { name: 'BadRequestError', message: 'Too late' } };
const addLabel = 'Authorize another person to pick up this order';

beforeEach(() => signIn());

test.each([
  ['NotFoundError', 404, false],
  ['BadRequestError', 400, true],
])('the section offers to add a person after a %s', async (name, status, isLogged) => {
  serveApi({ 'GET /cart/pickupPerson': { status, data: { name } } });
  render(<CheckoutPickupPersonSection />);
  await screen.findByText(addLabel);
  expect(loggedMessages('error').includes('Error while loading pickup person')).toBe(isLogged);
});

test('a person who could not be loaded shows once the network is back', async () => {
  const responses: Parameters<typeof serveApi>[0] = { 'GET /cart/pickupPerson': refusal };
  serveApi(responses);
  render(<CheckoutPickupPersonSection />, { route: 'CartCheckout' });
  await screen.findByText(addLabel);
  responses['GET /cart/pickupPerson'] = { data: { pickupPerson } };
  act(() => networkIsBack$.next());
  await screen.findByText('Bo Lee');
  expect(screen.queryByText(addLabel)).toBeNull();
});

test.each([
  ['removes them', { data: {} }],
  ['has removed them already', { status: 404, data: { name: 'NotFoundError' } }],
])(
  'the authorized person leaves the section when the server %s, and the cart stays as it is',
  async (_, response) => {
    const refresh = jest.spyOn(CartService, 'refresh').mockClear();
    serveApi({
      'GET /cart/pickupPerson': { data: { pickupPerson } },
      'DELETE /cart/pickupPerson': response,
    });
    render(<CheckoutPickupPersonSection />);
    await screen.findByText('Bo Lee');
    fireEvent.press(screen.getByLabelText('Remove Pickup Person'));
    await screen.findByText(addLabel);
    expect(refresh).not.toHaveBeenCalled();
  },
);

test('a person who cannot be removed stays, without a word', async () => {
  serveApi({
    'GET /cart/pickupPerson': { data: { pickupPerson } },
    'DELETE /cart/pickupPerson': refusal,
  });
  render(<CheckoutPickupPersonSection />);
  fireEvent.press(await screen.findByLabelText('Remove Pickup Person'));
  await waitFor(() => expect(loggedMessages('warn')).toContain('Error while removing pickup person'));
  expect(screen.getByText('Bo Lee')).toBeOnTheScreen();
  expect(screen.queryByText(/^Oops/)).toBeNull();
});

const conflict = { status: 409, data: { name: 'ConflictError', message: 'Taken' } };
const stored = { ...pickupPerson, firstName: 'BO' };

async function fillInForm(responses: Parameters<typeof serveApi>[0]) {
  const requests = serveApi(responses);
  const setPickupPerson = jest.fn();
  const { navigation, unmount } = render(<CheckoutPickupPersonForm />, {
    route: Routes.CheckoutPickupPerson({ setPickupPerson }),
    openedFrom: [Routes.CartCheckout()],
  });
  const typed = {
    'First Name': 'Bo',
    'Last Name': 'Lee',
    'Email Address': 'bo@example.com ',
    'Mobile Number': '6142345678',
  };
  for (const [placeholder, text] of Object.entries(typed)) {
    expect(screen.getByRole('button', { name: 'Save' })).toBeDisabled();
    fireEvent.changeText(await screen.findByPlaceholderText(placeholder), text);
  }
  const save = () => fireEvent.press(screen.getByText('Save'));
  const isClosed = () => waitFor(() => expect(navigation.getCurrentRoute()?.name).toBe('CartCheckout'));
  return { requests, setPickupPerson, save, isClosed, unmount };
}

test('the form keeps its values after a failure, and returns the person that the server stored', async () => {
  const responses = [
    { status: 400, data: { name: 'ValidationError', message: 'Too long' } },
    { data: { pickupPerson: stored } },
  ];
  const { requests, setPickupPerson, save, isClosed } = await fillInForm({
    'POST /cart/pickupPerson': () => responses.shift() ?? {},
  });
  save();
  await screen.findByText('Oops, something went wrong! Too long');
  save();
  await isClosed();
  expect(setPickupPerson.mock.calls).toEqual([[stored]]);
  expect(requests[1]?.data).toEqual(pickupPerson);
});

test.each([
  ['a lost response', () => Promise.reject(new Error('Network request failed')), /^Oops/],
  ['a conflict', conflict, 'Oops, something went wrong! Taken'],
])('%s is told, and the checkout shows whom the order has', async (_, response, message) => {
  const { setPickupPerson, save } = await fillInForm({
    'POST /cart/pickupPerson': response,
    'GET /cart/pickupPerson': { data: { pickupPerson: stored } },
  });
  save();
  await screen.findByText(message);
  expect(setPickupPerson.mock.calls).toEqual([[stored]]);
});

test('a person who is saved after the form has closed is shown', async () => {
  const saved = heldBack({ data: { pickupPerson: stored } });
  const { setPickupPerson, save, requests, unmount } = await fillInForm({
    'POST /cart/pickupPerson': saved.respond,
  });
  save();
  await waitFor(() => expect(requests).toHaveLength(1));
  unmount();
  saved.release();
  await waitFor(() => expect(setPickupPerson).toHaveBeenCalledWith(stored));
});
