import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi, signIn } from '@test/serveApi';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { DeviceEventEmitter } from 'react-native';
import { of, Subject } from 'rxjs';
import { GooglePlacesService } from '@/core/device/GooglePlacesService';
import { LocationContext, type LocationState } from '@/core/device/LocationProvider';
import { LocationService } from '@/core/device/LocationService';
import { PermissionService } from '@/core/device/PermissionService';
import { getIsAddressLoading } from '@/core/store/addresses';
import * as phone from '@/platform/device/phone';
import { ChangeZipCode } from './ChangeZipCode';

const here = {
  enabled: true,
  location: { coords: { latitude: 35.78, longitude: -78.64, accuracy: 5 }, timestamp: 0 },
};

const field = () => screen.getByPlaceholderText('Enter ZIP Code');
const update = () => screen.getByRole('button', { name: 'Update' });

function Owner({
  place = here,
  ...props
}: {
  place?: LocationState;
  zipCode?: string;
  updateZipCode: () => void;
}) {
  const [errorMessage, setErrorMessage] = useState<string>();
  return (
    <LocationContext value={place}>
      <ChangeZipCode
        {...props}
        errorMessage={errorMessage}
        setErrorMessage={setErrorMessage}
        onCancel={jest.fn()}
      />
    </LocationContext>
  );
}

function renderForm(zipCode?: string) {
  const updateZipCode = jest.fn();
  return { updateZipCode, ...render(<Owner zipCode={zipCode} updateZipCode={updateZipCode} />) };
}

test.each([
  [undefined, 'ZIP Code is required'],
  ['276', 'Please enter a valid ZIP code.'],
])('%s is refused until it is corrected and the field is left', (zipCode, message) => {
  const { updateZipCode } = renderForm(zipCode);
  fireEvent.press(update());
  expect(screen.getByText(message)).toBeOnTheScreen();

  fireEvent.changeText(field(), '27601');
  expect(update()).toBeDisabled();
  fireEvent(field(), 'blur');
  fireEvent.press(update());
  expect(updateZipCode.mock.calls).toEqual([['27601']]);
  expect(screen.queryByRole('combobox')).toBeNull();
});

test("a ZIP code counts as corrected when Android's back key hides the keyboard, which keeps the focus", () => {
  const os = jest.replaceProperty(phone, 'phoneOS', 'android');
  renderForm();
  fireEvent.press(update());
  fireEvent(field(), 'focus');
  fireEvent.changeText(field(), '27601');
  expect(update()).toBeDisabled();
  act(() => DeviceEventEmitter.emit('keyboardDidHide', {}));
  expect(update()).toBeEnabled();
  os.restore();
});

const locate = () =>
  act(async () => fireEvent.press(screen.getByRole('button', { name: /current zip code/ })));

beforeEach(() => {
  jest.spyOn(PermissionService, 'canAskForPermission').mockResolvedValue(true);
  jest.spyOn(LocationService, 'askToEnableLocation').mockResolvedValue({ isEnabled: true } as never);
});

test.each([
  ['27610', '27610'],
  [undefined, '27601'],
])("the device's ZIP code %s leaves %s in the field", async (found, shown) => {
  const lookUp = jest.spyOn(GooglePlacesService, 'getCurrentZipCode').mockReturnValue(of(found));
  renderForm('27601');
  await locate();
  expect(lookUp).toHaveBeenCalledWith('35.78,-78.64');
  expect(field()).toHaveDisplayValue(shown);
  if (!found) expectLogged('warn', 'Could not retrieve your current zip code');
});

test('a ZIP code that is typed while the device looks for its own stays', async () => {
  const found$ = new Subject<string>();
  const lookUp = jest.spyOn(GooglePlacesService, 'getCurrentZipCode').mockReset().mockReturnValue(found$);
  const form = (place: LocationState) => <Owner place={place} updateZipCode={jest.fn()} />;
  const { rerender } = render(form({ enabled: true }));
  await locate();
  fireEvent.changeText(field(), '27511');
  rerender(form(here));
  expect(lookUp).not.toHaveBeenCalled();

  await locate();
  expect(lookUp).toHaveBeenCalledTimes(1);
  fireEvent.changeText(field(), '27513');
  act(() => found$.next('27610'));
  expect(field()).toHaveDisplayValue('27513');
});

test('a member picks a saved address, which clears the error', async () => {
  const saved = [['1 Oak St', '27511'], ['2 Elm St', '27511'], ['3 Ash St']];
  const addresses = saved.map(([addressLine1, zipCode]) => ({
    addressLine1,
    zipCode,
    city: 'Cary',
    state: 'NC',
  }));
  serveApi({ 'GET /user/addresses': { data: { addresses } } });
  await signIn();
  renderForm();
  fireEvent.press(update());

  fireEvent.press(await screen.findByRole('combobox', { name: 'Address' }));
  expect(await screen.findAllByRole('radio')).toHaveLength(3);
  fireEvent.press(screen.getByRole('radio', { name: '2 Elm St, Cary, NC, 27511' }));
  expect(field()).toHaveDisplayValue('27511');
  expect(update()).toBeEnabled();

  fireEvent.press(screen.getByRole('radio', { name: 'Select an address' }));
  expect(field()).toHaveDisplayValue('27511');
});

test('closing the form while the addresses load leaves nothing loading', async () => {
  serveApi({ 'GET /user/addresses': { data: { addresses: [] } } });
  await signIn();
  const { store, unmount } = renderForm();
  expect(getIsAddressLoading(store.getState())).toBe(true);
  unmount();
  expect(getIsAddressLoading(store.getState())).toBe(false);
});
