import type { Address } from '@client/contract/customer/address';
import { fakeVehicle } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { type Observable, of, Subject, throwError } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { GooglePlacesService } from '@/core/device/GooglePlacesService';
import { LocationContext, type LocationState } from '@/core/device/LocationProvider';
import { Routes } from '@/core/navigation/Routes';
import { questionnaire } from '../battery/batteryFixture';
import { BatteryRecommenderPrimaryQuestionnaire } from './BatteryRecommenderPrimaryQuestionnaire';
import { BatteryRecommenderSecondaryQuestionnaire } from './BatteryRecommenderSecondaryQuestionnaire';

const vehicle = fakeVehicle();
const press = (role: 'button' | 'radio' | 'checkbox', name: string) =>
  fireEvent.press(screen.getByRole(role, { name }));
const pressInfo = (question: string) => fireEvent.press(screen.getByHintText(question));

describe('step 1', () => {
  const address = (zipCode: string, isDefaultUserAddress = true) =>
    ({ zipCode, isDefaultUserAddress }) as Address;
  const zipField = () => screen.getByPlaceholderText('Enter Zip');
  const continueButton = () => screen.getByRole('button', { name: 'Continue' });
  const enterZip = (text: string) => {
    fireEvent(zipField(), 'focus');
    fireEvent.changeText(zipField(), text);
    fireEvent(zipField(), 'blur');
  };

  function open(addresses$: Observable<Address[]> = of([]), isLocationEnabled = false) {
    jest.spyOn(APIClient.address, 'fetchAddresses').mockReturnValue(addresses$);
    jest.spyOn(GooglePlacesService, 'getCurrentZipCode').mockReturnValue(of('43215'));
    return render(
      <LocationContext value={{ enabled: isLocationEnabled, locationString: '40,-83' } as LocationState}>
        <BatteryRecommenderPrimaryQuestionnaire />
      </LocationContext>,
      { route: Routes.BatteryRecommenderPrimaryQuestionnaire({ vehicle, questionnaire }) },
    ).navigation;
  }

  test('goes on only with a valid ZIP code and every answer, and passes on the last choices', () => {
    const navigation = open();
    expect(screen.queryByText('ZIP code is required')).not.toBeOnTheScreen();
    enterZip('60606');
    press('radio', 'Few');
    press('radio', 'Many');
    expect(screen.getAllByRole('radio', { selected: true })).toHaveLength(1);
    expect(continueButton()).toBeDisabled();

    press('radio', 'Yes');
    for (const [text, message] of [
      ['123', 'Please enter a valid ZIP code.'],
      ['', 'ZIP code is required'],
    ] as const) {
      enterZip(text);
      expect(screen.getByText(message)).toBeOnTheScreen();
      expect(continueButton()).toBeDisabled();
    }

    enterZip('10001');
    fireEvent.press(continueButton());
    expect(navigation.getCurrentRoute()?.params).toEqual({
      vehicle,
      questionnaire,
      questionnaireResponse: {
        zipCode: '10001',
        primary: { avgDistance: '45+', idle: 'Yes' },
        secondary: {},
      },
    });
  });

  test.each([
    ['the default address', [address('10001', false), address('60606')], true, '60606'],
    ['the location, without a default address', [address('10001', false)], true, '43215'],
    ['the location, when the default address has none', [address('')], true, '43215'],
    ['nothing, while location is off', [], false, ''],
  ])('fills in the ZIP code from %s', (_source, addresses, isLocationEnabled, zipCode) => {
    open(of(addresses), isLocationEnabled);
    expect(zipField()).toHaveDisplayValue(zipCode);
  });

  test('a ZIP code that arrives after the shopper entered the field is ignored', () => {
    const addresses$ = new Subject<Address[]>();
    open(addresses$);
    fireEvent(zipField(), 'focus');
    act(() => addresses$.next([address('60606')]));
    expect(zipField()).toHaveDisplayValue('');
  });

  test('a failed lookup is only logged', () => {
    open(
      throwError(() => new Error('offline')),
      true,
    );
    expectLogged('error', "Error retrieving user's zip code");
    expect(zipField()).toHaveDisplayValue('');
  });

  test.each([
    ['What is your zip code?', /^Climate conditions where you live/],
    ['How many miles a day?', 'Long drives charge best.'],
  ])('the info button of "%s" explains it until the backdrop is tapped', async (question, info) => {
    open();
    pressInfo(question);
    await screen.findByText(info);
    fireEvent(screen.getByTestId('backdrop'), 'responderRelease');
    await waitFor(() => expect(screen.queryByText(info)).not.toBeOnTheScreen());
  });
});

describe('step 2', () => {
  const questionnaireResponse = { zipCode: '60606', primary: { idle: 'Yes' }, secondary: {} };
  const open = () =>
    render(<BatteryRecommenderSecondaryQuestionnaire />, {
      route: Routes.BatteryRecommenderSecondaryQuestionnaire({
        vehicle,
        questionnaire,
        questionnaireResponse,
      }),
    }).navigation;

  test('adds the state of every box to the answers of step 1', () => {
    const navigation = open();
    press('checkbox', 'Winch or plow');
    press('checkbox', 'Start-stop at red lights');
    fireEvent.press(screen.getByText('at red lights', { includeHiddenElements: true }));
    press('button', 'View Results');
    expect(navigation.getCurrentRoute()?.params).toEqual({
      vehicle,
      questionnaireResponse: {
        ...questionnaireResponse,
        secondary: { features: { startStop: false, winchOrSnowPlow: true }, other: {} },
      },
    });
  });

  test('the info modal names the question without its subtitle', async () => {
    open();
    expect(screen.getByText('Any of these? (Choose all)')).toBeOnTheScreen();
    pressInfo('Any of these?');
    await screen.findByText('Any of these?');
    expect(screen.getByText('They draw power.')).toBeOnTheScreen();
  });
});
