import type { Address } from '@client/contract/customer/address';
import { loggedMessages } from '@test/log';
import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Observable, of, Subject, throwError } from 'rxjs';
import {
  type DetailedSuggestion,
  GooglePlacesError,
  GooglePlacesService,
} from '@/core/device/GooglePlacesService';
import { AddressFields } from './AddressFields';
import { getAddressAccessibilityInformation } from './getAddressAccessibilityInformation';
import { PlacesAutocompleteField } from './PlacesAutocompleteField';
import { getStateAbbr, isStateAbbr } from './stateUtils';
import { type Form, useForm } from './useForm';

const market = '12 Market Street, Columbus, OH 43215, USA';
const details: DetailedSuggestion = {
  addressLine1: '12/14/16 Market Street',
  city: 'Columbus',
  state: 'OH',
  zipCode: '43215',
  geocodeLocation: { lat: 39.96, lng: -83 },
};
const noDetails = { addressLine1: '', city: '', state: '', zipCode: '' };

const suggest = jest.spyOn(GooglePlacesService, 'getPlacesSuggestions');
const detail = jest.spyOn(GooglePlacesService, 'getDetailedSuggestion');
beforeEach(() => {
  jest.useFakeTimers();
  suggest
    .mockReset()
    .mockReturnValue(of([{ description: market, place_id: '1', types: ['street_address'] }]));
  detail.mockReset().mockReturnValue(of(details));
});

const street = () => screen.getByLabelText('Street Address');
const type = (text: string, pause = 400) => {
  fireEvent(street(), 'focus');
  fireEvent.changeText(street(), text);
  act(() => jest.advanceTimersByTime(pause));
};
const pick = () => fireEvent.press(screen.getByLabelText(`Choose ${market}`));

const home: Address = {
  addressId: '1',
  firstName: 'Robin',
  lastName: 'Doe',
  addressLine1: '1200 Glenwood Avenue ',
  city: 'Raleigh',
  state: 'nc',
  zipCode: '27605',
  phone1: '9195550142',
  isDefaultUserAddress: false,
  isPayPalAddress: false,
};
let form: Form<Address>;

function AddressForm({ initial = home, fixedZip }: { initial?: Address; fixedZip?: string }) {
  form = useForm(initial);
  const { useField, updateForm, focusField } = form;
  return (
    <AddressFields useField={useField} updateForm={updateForm} focusField={focusField} fixedZip={fixedZip} />
  );
}
const values = () => {
  const { addressLine1, addressLine2, city, state, zipCode } = form.value();
  return [addressLine1, addressLine2, city, state, zipCode];
};

describe('AddressFields', () => {
  it('shows and checks the rest only while there is a street', () => {
    render(<AddressForm initial={{ ...home, addressLine1: '', state: 'CA' }} fixedZip="27605" />);
    expect(values()).toEqual(['', '', '', '', '27605']);
    expect(screen.queryByLabelText('City')).toBeNull();
    expect(form.form.fields.city.errors).toEqual([]);

    type('1');
    expect(screen.getByLabelText('City')).toBeVisible();
    expect(form.form.fields.city.errors).toEqual(['City is required']);
    fireEvent.changeText(screen.getByLabelText('City'), 'Raleigh');
    fireEvent.press(screen.getByLabelText('Clear text'));
    expect(values()).toEqual(['', '', '', '', '27605']);
    expect(screen.queryByLabelText('City')).toBeNull();
  });

  it('accepts the apostrophe that an iPhone types', () => {
    render(<AddressForm />);
    type('12 O’Neil Street');
    expect(values()[0]).toBe("12 O'Neil Street");
    expect(form.form.fields.addressLine1.errors).toEqual([]);
  });

  it('checks state and ZIP code against each other', () => {
    render(<AddressForm initial={{ ...home, state: 'NC' }} />);
    expect(form.form.isValid).toBe(true);
    fireEvent.changeText(screen.getByLabelText('ZIP Code'), '90210');
    expect(screen.getByText('The ZIP code does not match the state.')).toBeVisible();
    expect(screen.getByText('The state does not match the ZIP code.')).toBeVisible();
    act(() => form.updateForm({ state: 'CA' }));
    expect(form.form.isValid).toBe(true);
  });

  it('takes the address of a picked place', () => {
    render(<AddressForm />);
    type('12 mark');
    pick();
    // The second slash is not allowed in an address.
    expect(values()).toEqual(['12-14/16 Market Street', undefined, 'Columbus', 'OH', '43215']);
    expect(form.value()).toHaveProperty('geocodeLocation', details.geocodeLocation);
    fireEvent(street(), 'blur');
    expect(screen.getByText('Special characters are not allowed')).toBeVisible();
  });

  it('takes a place whose names have accents, which an address must not contain', () => {
    detail.mockReturnValue(
      of({ addressLine1: '7 Peña Street', city: 'Cañon City', state: 'CO', zipCode: '81212' }),
    );
    render(<AddressForm />);
    type('7 pen');
    pick();
    expect(values()).toEqual(['7 Pena Street', undefined, 'Canon City', 'CO', '81212']);
    expect(form.form.isValid).toBe(true);
  });

  it.each([
    ['arrive', (place: Subject<DetailedSuggestion>) => place.next({ ...details, addressLine1: market })],
    ['fail', (place: Subject<DetailedSuggestion>) => place.error(new GooglePlacesError('Over the limit'))],
    ['take too long', () => jest.advanceTimersByTime(10_000)],
    ['are no longer wanted', () => type('12 Market Street')],
  ])("can't be submitted with the old city until the details of a picked place %s", (_case, end) => {
    const place = new Subject<DetailedSuggestion>();
    detail.mockReturnValue(place);
    render(<AddressForm initial={{ ...home, state: 'NC' }} />);
    type('12 mark');
    expect(form.form.isValid).toBe(true);
    pick();
    expect(form.form.isValid).toBe(false);
    act(() => end(place));
    expect(form.form.isValid).toBe(true);
  });

  it('refuses a place that same-day delivery does not go to', () => {
    const { navigation } = render(<AddressForm fixedZip="27605" />);
    type('12 mark');
    pick();
    expect(values()).toEqual(['12 mark', undefined, 'Raleigh', 'nc', '27605']);
    act(() => jest.runAllTimers());
    expect(screen.getByText('Same Day Home Delivery set to zip 27605')).toBeVisible();
    fireEvent.press(screen.getByRole('button', { name: 'Return to Order' }));
    expect(navigation.getCurrentRoute()?.name).toBe('Home');
    act(() => jest.runAllTimers());
    expect(navigation.getCurrentRoute()?.name).toBe('CartCheckout');
  });

  it.each([
    ['nothing is known of', of(noDetails)],
    ['the service refuses', throwError(() => new GooglePlacesError('Over the limit'))],
  ])('keeps the text of a place that %s', (_case, response) => {
    detail.mockReturnValue(response);
    render(<AddressForm fixedZip="27605" />);
    type('12 mark');
    pick();
    expect(values()).toEqual([market, undefined, 'Raleigh', 'nc', '27605']);
    expect(screen.queryByText(/^Same Day/)).toBeNull();
  });
});

const onSubmit = jest.fn();

function Search() {
  const { useField } = useForm({ place: '' });
  return <PlacesAutocompleteField field={useField('place')} label="Street Address" onSubmit={onSubmit} />;
}

describe('PlacesAutocompleteField', () => {
  const lookUps = () => suggest.mock.calls.map(([{ searchPhrase }]) => searchPhrase);
  const lastToken = () => suggest.mock.lastCall?.[0].sessionToken;

  it('looks up what was typed last, also after a failure', () => {
    render(<Search />);
    type('1', 399);
    type('12');
    expect(lookUps()).toEqual(['12']);
    suggest.mockReturnValueOnce(throwError(() => new GooglePlacesError('Over the limit')));
    type('12 m');
    expect(loggedMessages('warn')).toHaveLength(1);
    expect(screen.queryByLabelText('Suggestions List')).toBeNull();
    type('12 mark');
    expect(screen.getByLabelText('Suggestions List')).toBeVisible();
    fireEvent(street(), 'blur');
    expect(screen.queryByLabelText('Suggestions List')).toBeNull();
  });

  it('submits a picked place with where it is, or the text alone', () => {
    render(<Search />);
    type('12 mark');
    const token = lastToken();
    pick();
    expect(detail).toHaveBeenCalledWith(expect.objectContaining({ place_id: '1' }), token);
    expect(onSubmit).toHaveBeenLastCalledWith(market, details.geocodeLocation);
    expect(street()).toHaveDisplayValue(market);

    type('Columbus');
    expect(lastToken()).not.toBe(token);
    fireEvent(street(), 'submitEditing');
    expect(onSubmit).toHaveBeenLastCalledWith('Columbus');
  });

  it.each([
    ['it goes away', () => screen.unmount()],
    ['the user types on', () => type('12 markham')],
    ['the text is submitted', () => fireEvent(street(), 'submitEditing')],
  ])("drops a picked place's late details when %s", (_, move) => {
    const ended = jest.fn();
    detail.mockReturnValueOnce(new Observable<never>(() => ended));
    render(<Search />);
    type('12 mark');
    pick();
    expect(ended).not.toHaveBeenCalled();
    move();
    expect(ended).toHaveBeenCalledTimes(1);
  });
});

test('no two fields ask for the same part of a stored address, which would be filled in twice', () => {
  render(<AddressForm />);
  const labels = ['Street Address', 'Street Address Line 2', 'City', 'ZIP Code'];
  const parts = labels.map((label) => screen.getByLabelText(label).props.autoComplete);
  expect(new Set(parts).size).toBe(labels.length);
});

test('what a screen reader says for an address', () => {
  expect(getAddressAccessibilityInformation(home)).toEqual({
    a11yAddressLine1: '1200 Glenwood Avenue',
    a11yAddressLine2: 'Raleigh, North Carolina 2 7 6 0 5',
    a11yAddress:
      'Address Robin Doe 1200 Glenwood Avenue Raleigh, North Carolina 2 7 6 0 5. Phone number (919) 555-0142',
  });
  const { a11yAddress } = getAddressAccessibilityInformation({
    ...home,
    addressLine2: 'Apt 5',
    phone1: undefined,
  });
  expect(a11yAddress).toMatch(/Avenue, Apt 5 Raleigh.*\. Phone number $/);
});

test('states by name and code', () => {
  expect([' north CAROLINA ', 'Ontario'].map(getStateAbbr)).toEqual(['NC', undefined]);
  expect([' nc ', 'ON'].map(isStateAbbr)).toEqual([true, false]);
});
