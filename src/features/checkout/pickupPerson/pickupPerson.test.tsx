import { loggedMessages } from '@test/log';
import { render } from '@test/render';
import { serveApi, signIn } from '@test/serveApi';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Routes } from '@/core/navigation/Routes';
import { CheckoutPickupPersonForm } from './CheckoutPickupPersonForm';
import { CheckoutPickupPersonSection } from './CheckoutPickupPersonSection';

const pickupPerson = { firstName: 'Bo', lastName: 'Lee', email: 'bo@example.com', phone: '6142345678' };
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

test.each([
  ['removes them', { data: {} }],
  ['has removed them already', { status: 404, data: { name: 'NotFoundError' } }],
])('the authorized person leaves the section when the server %s', async (_, response) => {
  serveApi({
    'GET /cart/pickupPerson': { data: { pickupPerson } },
    'DELETE /cart/pickupPerson': response,
  });
  render(<CheckoutPickupPersonSection />);
  await screen.findByText('Bo Lee');
  fireEvent.press(screen.getByLabelText('Remove Pickup Person'));
  await screen.findByText(addLabel);
});

test('the form keeps its values after a failure, and returns the person that the server stored', async () => {
  const stored = { ...pickupPerson, firstName: 'BO' };
  const responses = [
    { status: 409, data: { name: 'ConflictError', message: 'Taken' } },
    { data: { pickupPerson: stored } },
  ];
  const requests = serveApi({ 'POST /cart/pickupPerson': () => responses.shift() ?? {} });
  const setPickupPerson = jest.fn();
  render(<CheckoutPickupPersonForm />, {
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
  fireEvent.press(screen.getByText('Save'));
  await screen.findByText('Oops, something went wrong! Taken');
  fireEvent.press(screen.getByText('Save'));
  await waitFor(() => expect(setPickupPerson).toHaveBeenCalledWith(stored));
  expect(requests[1]?.data).toEqual(pickupPerson);
});
