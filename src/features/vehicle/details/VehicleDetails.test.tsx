import { ErrorNames } from '@client/contract/errors/ErrorNames';
import type { UserVehicle } from '@client/contract/vehicles/garage';
import { fakeVehicle } from '@test/fakes';
import { loggedMessages } from '@test/log';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { startStore } from '@test/startStore';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import { actions } from '@/core/store/garage';
import { showAlert } from '@/platform/system/alert';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { FontSizeContext } from '@/ui/base/useFontSizeScaleFactor';
import { specLinkWith, specResponses } from './specFixture';
import { VehicleDetailsContainer } from './VehicleDetailsContainer';
import { VehicleDetailsItem } from './VehicleDetailsItem';

jest.mock('@/platform/system/alert', () => ({ showAlert: jest.fn() }));

const accord = fakeVehicle();
const civic = { ...accord, id: '2', model: 'Civic', specLink: specLinkWith() };
const refusal = { status: 400, data: { name: ErrorNames.BAD_REQUEST, message: 'Refused' } };
const lx = specLinkWith({ submodel: 'LX', brakeABS: 'Non-ABS' });

/** Opens the Accord; the Civic is the default vehicle. */
async function open(
  vehicle: Partial<UserVehicle> = { specLink: lx },
  moreResponses: Parameters<typeof serveApi>[0] = {},
  openedFrom: RouteTarget[] = ['Home', 'VehicleGarage'],
) {
  const store = startStore();
  store.dispatch(
    actions.getGarage.success({ vehicles: [{ ...accord, ...vehicle }, civic], defaultVehicleId: '2' }),
  );
  const responses: Parameters<typeof serveApi>[0] = {
    ...specResponses,
    'GET /vehicles/types': { data: [{ id: '3', name: 'Car' }] },
    'DELETE /user/vehicles/1': { data: { vehicleId: '1' } },
    'POST /user/vehicles': { data: { vehicleId: '1' } },
    'PUT /user/defaultVehicleId': ({ data }) => ({
      data: { defaultVehicleId: (data as { vehicleId: string }).vehicleId },
    }),
    ...moreResponses,
  };
  const requests = serveApi(responses);
  const { navigation } = render(<VehicleDetailsContainer />, {
    route: Routes.VehicleDetails({ vehicleId: '1' }),
    openedFrom,
    store,
  });
  await screen.findByLabelText('Vehicle 2014 Honda Accord');
  return {
    responses,
    store,
    navigation,
    getSpecLink: () => store.getState().garage.vehicles[0]?.specLink,
    getRoute: () => navigation.getCurrentRoute(),
    getOpenScreens: () => navigation.getRootState()?.routes.map(({ name }) => name),
    sent: (operation: string) =>
      requests.filter(({ method, url }) => `${method} ${url}` === operation).map(({ data }) => data),
  };
}

const button = (name: string) => screen.getByRole('button', { name });
const picker = (name: string) => screen.getByRole('combobox', { name });

it.each([
  ['type', 'VehicleWizard'],
  ['year', 'VehicleWizardYear'],
  ['engine', 'VehicleWizardEngine'],
])('leads from the %s back to its choice', async (item, name) => {
  const { getRoute } = await open();
  await screen.findByRole('combobox', { name: 'Submodel' });
  fireEvent.press(screen.getByTestId(item));
  expect(getRoute()).toMatchObject({ name, params: { vehicle: accord } });
});

it('has a name for the row of an empty engine', async () => {
  await open({ engine: '', specLink: lx });
  expect(await screen.findByRole('button', { name: 'engine' })).toBeVisible();
});

it('clears an attribute, and offers what then is possible', async () => {
  const { getSpecLink, sent, store } = await open();
  fireEvent.press(await screen.findByRole('button', { name: 'Clear Submodel' }));
  await screen.findByText('Empty Value');
  expect(getSpecLink()).toBe(specLinkWith({ brakeABS: 'Non-ABS' }));
  // The other known attributes stay visible.
  expect(screen.getByText('Non-ABS')).toBeTruthy();
  expect(screen.queryByRole('button', { name: 'Clear Submodel' })).toBeNull();
  expect(sent('get /vehicles/details')).toHaveLength(1);
  // Removing and re-adding it would make it the default vehicle.
  expect(sent('put /user/defaultVehicleId')).toEqual([{ vehicleId: '2' }]);
  expect(store.getState().garage.defaultVehicleId).toBe('2');

  fireEvent.press(picker('Submodel'));
  fireEvent.press(screen.getByRole('radio', { name: 'EX' }));
  fireEvent.press(button('Select'));
  await screen.findByText('EX');
  expect(getSpecLink()).toBe(specLinkWith({ brakeABS: 'Non-ABS', submodel: 'EX' }));
  expect(screen.queryByText('Empty Value')).toBeNull();
  // The EX has only one kind of brakes.
  const announce = jest.spyOn(AccessibilityService, 'announce').mockReturnValue();
  fireEvent.press(await screen.findByRole('button', { name: /Non-ABS/ }));
  await screen.findByText(/This is the only possible option/);
  await waitFor(() => expect(announce).toHaveBeenCalledWith('Configuration Specifics'));
});

it('lets the shopper change their mind after "I Don\'t Know"', async () => {
  const { getSpecLink } = await open();
  for (const [option, link] of [
    ["I Don't Know", specLinkWith({ brakeABS: 'Non-ABS' })],
    ['LX', specLinkWith({ brakeABS: 'Non-ABS', submodel: 'LX' })],
  ] as const) {
    fireEvent.press(await screen.findByRole('combobox', { name: 'Submodel' }));
    fireEvent.press(screen.getByRole('radio', { name: option }));
    fireEvent.press(button('Select'));
    await waitFor(() => expect(getSpecLink()).toBe(link));
  }
  await screen.findByText('LX');
});

it('keeps the row of a cleared attribute while others are cleared or fail to be', async () => {
  const { responses, getSpecLink } = await open();
  fireEvent.press(await screen.findByRole('button', { name: 'Clear Submodel' }));
  await screen.findByText('Empty Value');
  const addVehicle = responses['POST /user/vehicles'] as object;
  responses['POST /user/vehicles'] = refusal;
  fireEvent.press(button('Clear Brake ABS'));
  await screen.findByText(/Could not clear selected vehicle attribute/);
  expect(screen.getAllByText('Empty Value')).toHaveLength(1);
  responses['POST /user/vehicles'] = addVehicle;
  fireEvent.press(button('Clear Brake ABS'));
  await waitFor(() => expect(screen.getAllByText('Empty Value')).toHaveLength(2));

  // Until the new list is there, the rows don't fall back to what they showed before.
  responses['GET /vehicles/details'] = () => new Promise(() => {});
  fireEvent.press(picker('Submodel'));
  fireEvent.press(screen.getByRole('radio', { name: 'EX' }));
  fireEvent.press(button('Select'));
  await waitFor(() => expect(getSpecLink()).toBe(specLinkWith({ submodel: 'EX' })));
  expect(screen.getAllByText('Empty Value')).toHaveLength(2);
});

it('shows what a VIN says of the same vehicle after an attribute was cleared', async () => {
  const { store } = await open();
  fireEvent.press(await screen.findByRole('button', { name: 'Clear Submodel' }));
  await screen.findByText('Empty Value');
  const specLink = specLinkWith({ submodel: 'EX', brakeABS: '4-Wheel ABS' });
  act(() => void store.dispatch(actions.updateACESProps({ vehicleId: '1', specLink })));
  await screen.findByText('EX');
  expect(screen.getByText('4-Wheel ABS')).toBeTruthy();
  expect(screen.queryByText('Empty Value')).toBeNull();
});

it('changes nothing when the new configuration is refused, and brings the old one back', async () => {
  const { responses, getSpecLink, sent } = await open();
  const clear = await screen.findByRole('button', { name: 'Clear Submodel' });
  responses['POST /user/vehicles'] = refusal;
  fireEvent.press(clear);
  await screen.findByText(/Could not clear selected vehicle attribute/);
  expect(loggedMessages('error')).not.toEqual([]);
  expect(getSpecLink()).toBe(lx);
  expect(sent('post /user/vehicles')).toEqual([
    { vehicleId: '1', specLink: specLinkWith({ brakeABS: 'Non-ABS' }) },
    { vehicleId: '1', specLink: lx },
  ]);
  expect(screen.queryByText('Empty Value')).toBeNull();
});

it('completes a change that the user leaves behind', async () => {
  const { getSpecLink, navigation } = await open();
  fireEvent.press(await screen.findByRole('button', { name: 'Clear Submodel' }));
  act(() => navigation.goBack());
  await waitFor(() => expect(getSpecLink()).toBe(specLinkWith({ brakeABS: 'Non-ABS' })));
});

it('shows what it learns of a vehicle without a specification link', async () => {
  await open({}, { 'POST /user/vehicles/1/migrateToACES': { data: { vehicleId: '1', specLink: lx } } });
  await screen.findByText('Configuration Specifics');
  expect(screen.getByRole('link', { name: 'Call your local store.' })).toBeTruthy();
});

it('has nothing more to say of a vehicle that can have no specification link', async () => {
  const { sent } = await open({ hasNoACESEquivalent: true });
  expect(screen.queryByText('Configuration Specifics')).toBeNull();
  expect(screen.queryByText('Call your local store.')).toBeNull();
  expect(sent('post /user/vehicles/1/migrateToACES')).toEqual([]);
});

it('becomes the default vehicle', async () => {
  const { store } = await open();
  fireEvent.press(button('Select Vehicle'));
  await waitFor(() => expect(store.getState().garage.defaultVehicleId).toBe('1'));
  expect(screen.queryByRole('button', { name: 'Select Vehicle' })).toBeNull();
});

describe('deletion', () => {
  const confirm = (name: string) => {
    fireEvent.press(button('Delete Button'));
    const [title, , buttons] = jest.mocked(showAlert).mock.lastCall ?? [];
    expect(title).toBe('Are you sure you want to delete this vehicle?');
    act(() => buttons?.find(({ text }) => text === name)?.onPress?.());
  };

  it('waits for a yes', async () => {
    const { sent, getRoute } = await open();
    confirm('Cancel');
    expect([sent('delete /user/vehicles/1'), getRoute()?.name]).toEqual([[], 'VehicleDetails']);
  });

  it.each([
    ['', { data: { vehicleId: '1' } }, [civic]],
    [', even when it fails', refusal, [{ ...accord, specLink: lx }, civic]],
  ])('ends in the garage%s', async (_, response, vehicles) => {
    const { responses, getOpenScreens, store } = await open();
    responses['DELETE /user/vehicles/1'] = response;
    confirm('Delete');
    await waitFor(() => expect(getOpenScreens()).toEqual(['Home', 'VehicleGarage']));
    expect(store.getState().garage.vehicles).toEqual(vehicles);
  });

  it('leaves a screen alone that was opened meanwhile', async () => {
    const { store, getOpenScreens } = await open();
    confirm('Delete');
    act(() => NavigationService.navigate(Routes.Search()));
    await waitFor(() => expect(store.getState().garage.vehicles).toEqual([civic]));
    expect(getOpenScreens()).toEqual(['Home', 'VehicleGarage', 'VehicleDetails', 'Search']);
  });

  it('leaves no empty screen behind', async () => {
    const { navigation } = await open(undefined, {}, ['Home']);
    confirm('Delete');
    await waitFor(() => expect(navigation.getCurrentRoute()?.name).toBe('VehicleGarage'));
    act(() => navigation.goBack());
    expect(navigation.getCurrentRoute()?.name).toBe('Home');
  });
});

it('shows a long engine on two lines of enlarged text', () => {
  const engine = '2.4L 2356CC L4 FI VIN: K24W1';
  render(
    <FontSizeContext value={1.5}>
      <VehicleDetailsItem item="engine" value={engine} onEdit={jest.fn()} />
    </FontSizeContext>,
  );
  expect(screen.getByText(engine)).toHaveProp('numberOfLines', 2);
});
