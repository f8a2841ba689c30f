import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { fakeVehicle } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { heldBack, serveApi } from '@test/serveApi';
import { startStore } from '@test/startStore';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { actions } from '@/core/store/garage';
import { ACESFitmentService } from './ACESFitmentService';
import { specLinkWith, specResponses } from './specFixture';
import { VehicleDetailsPrompt } from './VehicleDetailsPrompt';

const accord = fakeVehicle();
const refusal = { status: 400, data: { name: ErrorNames.BAD_REQUEST, message: 'Refused' } };

function open() {
  const store = startStore();
  store.dispatch(actions.getGarage.success({ vehicles: [accord], defaultVehicleId: '1' }));
  const responses: Parameters<typeof serveApi>[0] = {
    ...specResponses,
    'DELETE /user/vehicles/1': { data: { vehicleId: '1' } },
    'POST /user/vehicles': { data: { vehicleId: '1' } },
  };
  const requests = serveApi(responses);
  const { navigation } = render(<VehicleDetailsPrompt />, {
    route: Routes.VehicleDetailsPrompt({
      fitmentVehicle: accord,
      fitmentVehicleSpecLink: specLinkWith(),
      missingVehicleAttributes: ['submodel', 'brakeABS'],
    }),
    openedFrom: ['Home'],
    store,
  });
  return { responses, requests, store, getRoute: () => navigation.getCurrentRoute()?.name };
}

const picker = (name: string) => screen.getByRole('combobox', { name });
const update = () => screen.getByRole('button', { name: 'Update' });
const choose = (name: string, option: string) => {
  fireEvent.press(picker(name));
  fireEvent.press(screen.getByRole('radio', { name: option }));
  fireEvent.press(screen.getByRole('button', { name: 'Select' }));
};

it('asks for one attribute after another and stores what they make of the vehicle', async () => {
  const { requests, store, getRoute } = open();
  const reloads = jest.fn();
  ACESFitmentService.reloadFitment$.subscribe(reloads);

  await screen.findByRole('combobox', { name: 'Submodel' });
  expect(picker('Brake ABS')).toBeDisabled();
  choose('Submodel', 'LX');
  await waitFor(() => expect(picker('Brake ABS')).toBeEnabled());
  expect(update()).toBeDisabled();
  choose('Brake ABS', 'Non-ABS');
  expect(update()).toBeEnabled();

  // With another submodel the later choice no longer counts.
  choose('Submodel', 'EX');
  expect(update()).toBeDisabled();
  await waitFor(() => expect(picker('Brake ABS')).toBeEnabled());
  choose('Brake ABS', '4-Wheel ABS');
  fireEvent.press(update());

  await waitFor(() => expect(getRoute()).toBe('Home'));
  const specLink = specLinkWith({ submodel: 'EX', brakeABS: '4-Wheel ABS' });
  expect(requests.at(-1)).toMatchObject({ method: 'post', data: { vehicleId: '1', specLink } });
  expect(store.getState().garage.vehicles).toEqual([{ ...accord, specLink }]);
  expect(reloads).toHaveBeenCalledTimes(1);
});

it('takes a choice back when the options that go with it cannot be loaded', async () => {
  const { responses } = open();
  await screen.findByRole('combobox', { name: 'Submodel' });
  responses['GET /vehicles/vehicleAttributes'] = refusal;
  choose('Submodel', 'LX');
  await screen.findByText(/Error loading the needed fitment information/);
  expect(screen.getByText('Select Submodel')).toBeTruthy();
  expect(picker('Brake ABS')).toBeDisabled();
  expectLogged('error', 'Error loading vehicle attributes', { error: {} });

  Object.assign(responses, specResponses);
  choose('Submodel', 'LX');
  await waitFor(() => expect(picker('Brake ABS')).toBeEnabled());
});

it('drops the options of a choice that another one has overtaken', async () => {
  const { responses } = open();
  await screen.findByRole('combobox', { name: 'Submodel' });
  const late = heldBack(specResponses['GET /vehicles/vehicleAttributes']);
  responses['GET /vehicles/vehicleAttributes'] = late.respond;
  choose('Submodel', 'LX');
  Object.assign(responses, specResponses);
  choose('Submodel', 'EX');
  await waitFor(() => expect(picker('Brake ABS')).toBeEnabled());
  late.release();
  fireEvent.press(picker('Brake ABS'));
  expect(screen.getByRole('radio', { name: '4-Wheel ABS' })).toBeTruthy();
  expect(screen.queryByRole('radio', { name: 'Non-ABS' })).toBeNull();
});

it('sends a user who does not know to the store, and lets them start over', async () => {
  const { requests } = open();
  await screen.findByRole('combobox', { name: 'Submodel' });
  choose('Submodel', "I Don't Know");
  await waitFor(() => expect(picker('Brake ABS')).toBeEnabled());
  choose('Brake ABS', '4-Wheel ABS');
  fireEvent.press(update());
  expect(screen.getByRole('button', { name: 'Find Local Store' })).toBeTruthy();
  expect(requests.every(({ method }) => method === 'get')).toBe(true);
  fireEvent.press(screen.getByRole('button', { name: 'Start Over' }));
  expect(screen.getByText('Select Submodel')).toBeTruthy();
});

it('loads the options again when the user starts over after a failure', async () => {
  const { responses } = open();
  responses['GET /vehicles/vehicleAttributes'] = refusal;
  const startOver = await screen.findByRole('button', { name: 'Start Over' });
  Object.assign(responses, specResponses);
  fireEvent.press(startOver);
  await screen.findByRole('combobox', { name: 'Submodel' });
});

it('keeps the choices when they cannot be saved', async () => {
  const { responses, store, getRoute } = open();
  await screen.findByRole('combobox', { name: 'Submodel' });
  choose('Submodel', 'EX');
  await waitFor(() => expect(picker('Brake ABS')).toBeEnabled());
  choose('Brake ABS', '4-Wheel ABS');
  responses['POST /user/vehicles'] = refusal;
  fireEvent.press(update());
  await screen.findByText(/Error updating vehicle. Please try again./);
  expect(store.getState().garage.vehicles).toEqual([accord]);
  await waitFor(() => expect(update()).toBeEnabled());

  responses['POST /user/vehicles'] = { data: { vehicleId: '1' } };
  fireEvent.press(update());
  await waitFor(() => expect(getRoute()).toBe('Home'));
});

it('closes itself alone when another screen has covered it during the save', async () => {
  const { responses, getRoute } = open();
  await screen.findByRole('combobox', { name: 'Submodel' });
  choose('Submodel', 'EX');
  await waitFor(() => expect(picker('Brake ABS')).toBeEnabled());
  choose('Brake ABS', '4-Wheel ABS');
  const late = heldBack({ data: { vehicleId: '1' } });
  responses['POST /user/vehicles'] = late.respond;
  fireEvent.press(update());
  act(() => NavigationService.push(Routes.Search({})));
  await act(async () => late.release());
  expect(getRoute()).toBe('Search');
  act(() => NavigationService.pop());
  expect(getRoute()).toBe('Home');
});
