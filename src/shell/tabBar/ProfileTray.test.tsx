import type { Store } from '@client/contract/vehicles/store';
import { fakeStore, fakeVehicle } from '@test/fakes';
import { render } from '@test/render';
import { heldBack, serveApi, signIn } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { actions as garage } from '@/core/store/garage';
import { actions as savedForLater } from '@/core/store/savedForLater';
import { ProfileTray } from './ProfileTray';

const trackGAEvent = jest.spyOn(AnalyticsService, 'trackGAEvent').mockReturnValue();
const hideTray = jest.fn();
beforeEach(() => jest.clearAllMocks());

/** Renders the tray and waits for its flag. */
async function open(defaultStore?: Store) {
  const rendered = render(<ProfileTray isVisible hideTray={hideTray} defaultStore={defaultStore} />);
  await act(async () => {});
  return rendered;
}

const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));

it.each([
  ['Sign In', { eventAction: 'global navigation' }],
  ['Sign Up', { eventAction: 'global navigation', authNavigationType: 'sign-up' }],
])('asks a guest for an account where one is needed: %s', async (answer, params) => {
  const { navigation } = await open();
  expect(screen.getByLabelText('Profile Tray - Hi, Guest')).toBeVisible();
  press('Address Book');
  expect(hideTray).not.toHaveBeenCalled();

  fireEvent.press(screen.getAllByRole('button', { name: answer }).at(-1) as never);
  // Beneath the closing dialog, the sign-in screen's field would not get the keyboard.
  expect(hideTray).not.toHaveBeenCalled();
  await waitFor(() => expect(navigation.getCurrentRoute()).toMatchObject({ name: 'AddressBook', params }));
  expect(hideTray).toHaveBeenCalledTimes(1);
});

it('leads to a first vehicle and a first store', async () => {
  const { navigation } = await open();
  const follow = (row: string) => {
    press(row);
    const target = navigation.getCurrentRoute()?.name;
    act(() => navigation.goBack());
    return target;
  };
  expect(follow('No Vehicles in Your Garage')).toBe('VehicleWizard');
  expect(follow('Please Select a Store')).toBe('StoreLocator');
  expect(hideTray).toHaveBeenCalledTimes(2);
});

it.each([
  ['2018 Camry', 'Manage Garage', 'VehicleGarage'],
  ['1 Main St, Raleigh, NC 27601', 'Store Finder', 'StoreLocator'],
])('offers a choice in place of %s', async (row, choice, expected) => {
  const defaultStore = fakeStore();
  const vehicle = fakeVehicle({ year: '2018', make: 'Toyota', model: 'Camry' });
  const { store, navigation } = await open(defaultStore);
  act(() => void store.dispatch(garage.getGarage.success({ vehicles: [vehicle], defaultVehicleId: '1' })));
  press(row);
  press(choice);
  await waitFor(() => expect(navigation.getCurrentRoute()?.name).toBe(expected));
});

it('leaves the store tray open when a vehicle chosen before is saved', async () => {
  const saved = heldBack({ data: { defaultVehicleId: '2' } });
  serveApi({ 'PUT /user/defaultVehicleId': saved.respond });
  const { store } = await open(fakeStore());
  const vehicles = ['1', '2'].map((id) =>
    fakeVehicle({ id, year: `201${id}`, make: 'Toyota', model: 'Camry' }),
  );
  act(() => void store.dispatch(garage.getGarage.success({ vehicles, defaultVehicleId: '1' })));
  press('2011 Camry');
  press(/2012 Toyota Camry/);
  fireEvent.press(screen.getAllByLabelText('Close Tray').at(-1) as never);
  press('1 Main St, Raleigh, NC 27601');
  await act(async () => saved.release());
  expect(screen.getByText('Select Your Store')).toBeVisible();
});

it('opens what a user has saved for later, if there is anything', async () => {
  await signIn({ firstName: 'Ann' });
  const { store, navigation } = await open();
  expect(screen.getByLabelText('Profile Tray - Hi, Ann')).toBeVisible();
  expect(screen.getByRole('button', { name: 'Saved for Later (Empty)' })).toBeDisabled();

  const items = ['1', '2', '3'].map((id) => ({ productId: id, savedForLaterItemId: id, itemLastUpdate: '' }));
  act(() => void store.dispatch(savedForLater.getSavedForLaterItems.success({ items })));
  press('Saved for Later (3)');
  expect(navigation.getCurrentRoute()).toMatchObject({ name: 'SavedForLater', params: {} });
  expect(trackGAEvent).toHaveBeenCalledWith({
    category: 'user sub-menu',
    action: 'navigate_to_wishlist',
    label: 'saved for later',
  });
});

it('changes the size of all text, and reports it when the tray is closed', async () => {
  setFlag(LaunchDarklyFlags.EnableInAppFontSizeChange, true);
  const { store } = await open();
  expect(screen.getByLabelText('Decrease Font Size')).toBeDisabled();
  press('Increase Font Size');
  expect(screen.getByLabelText('Font size is 125%')).toBeVisible();
  press('Close Tray');
  press('Close Tray');
  expect(trackGAEvent.mock.calls).toEqual([
    [{ category: 'profile dashboard', action: 'font size', label: '125%' }],
  ]);

  press('Increase Font Size');
  expect(screen.getByLabelText('Increase Font Size')).toBeDisabled();
  act(() => void store.dispatch({ type: 'UPDATE_FONT_SIZE_PERCENTAGE', payload: 110 }));
  press('Increase Font Size');
  expect(screen.getByText('135%')).toBeVisible();
});
