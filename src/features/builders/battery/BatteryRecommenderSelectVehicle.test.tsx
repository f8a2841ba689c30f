import { StackActions } from '@react-navigation/native';
import { fakeStore, fakeVehicle } from '@test/fakes';
import { expectLogged, loggedMessages } from '@test/log';
import { render } from '@test/render';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { NEVER, of, throwError } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { APIClient } from '@/core/api/APIClient';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { GarageService } from '@/core/thunks/GarageService';
import { BatteryRecommenderSelectVehicle } from './BatteryRecommenderSelectVehicle';
import { questionnaire, recommendationOf } from './batteryFixture';

const vehicle = fakeVehicle();
const sorry = "Sorry, we don't have recommendations for this vehicle.";
const failure = throwError(() => new Error('offline'));

const recommend = jest.spyOn(APIClient.recommendations, 'getBatteryRecommendations');
const getQuestions = jest.spyOn(APIClient.recommendations, 'getBatteryRecommendationsQuestionnaire');
const getStoreId = jest.spyOn(APIClient.store, 'getDefaultStoreId');
const getStore = jest.spyOn(APIClient.store, 'getStoreById');

beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(GarageService, 'getGarage').mockReturnValue(of({ vehicles: [vehicle] }));
  recommend.mockReturnValue(of({ recommendations: [recommendationOf('A')] }));
  getQuestions.mockReturnValue(of(questionnaire));
  getStoreId.mockReturnValue(of(undefined));
});

const open = () =>
  render(<BatteryRecommenderSelectVehicle />, {
    route: Routes.BatteryRecommenderSelectVehicle(),
    openedFrom: ['Home'],
  });
async function press(name: string | RegExp, role: 'button' | 'link' = 'button') {
  const button = await screen.findByRole(role, { name });
  await act(async () => fireEvent.press(button));
}
const hasNoBatteries = () => recommend.mockReturnValue(of({ recommendations: [] }));

test('the vehicle that the wizard returns is probed once; an unknown one is not', async () => {
  const { navigation } = open();
  const returnWith = (vehicleId: string) =>
    act(async () => NavigationService.returnTo(Routes.BatteryRecommenderSelectVehicle({ vehicleId })));
  await returnWith('unknown');
  expect(recommend).not.toHaveBeenCalled();

  await returnWith(vehicle.id);
  expect(navigation.getCurrentRoute()).toMatchObject(
    Routes.BatteryRecommenderPrimaryQuestionnaire({ vehicle, questionnaire }),
  );
  await returnWith(vehicle.id);
  expect(recommend).toHaveBeenCalledTimes(1);

  await press(/Honda/);
  await waitFor(() => expect(getQuestions).toHaveBeenCalledTimes(2));
});

test.each([
  ['the recommendations', () => recommend.mockReturnValue(failure), 'default battery recommendations', true],
  ['the questionnaire', () => getQuestions.mockReturnValue(failure), 'default store information', true],
  [
    'the store',
    () => hasNoBatteries() && getStoreId.mockReturnValue(failure),
    'default store information',
    false,
  ],
])('a failure of %s shows the modal', async (_call, fail, logged, hasToast) => {
  fail();
  open();
  await press(/Honda/);
  await screen.findByText(sorry);
  expectLogged('error', `Error loading ${logged}`);
  expect(screen.queryAllByText(/^Oops/)).toHaveLength(hasToast ? 1 : 0);
  expect(screen.queryByRole('link', { name: 'call' })).not.toBeOnTheScreen();
});

test('without batteries, "call" dials the default store', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  hasNoBatteries();
  getStoreId.mockReturnValue(of('8968'));
  getStore.mockReturnValue(of(fakeStore({ phone: '9195550100' })));
  open();
  await press(/Honda/);
  await press('call', 'link');
  await waitFor(() => expect(openURL).toHaveBeenCalledWith('tel:+1-919-555-0100'));
  expect(getQuestions).not.toHaveBeenCalled();

  // A later probe that finds no store keeps the known one, and merely closing the modal calls nobody.
  getStoreId.mockReturnValue(of(undefined));
  await press(/Honda/);
  await screen.findByRole('link', { name: 'call' });
  await press('Close Warning');
  await waitFor(() => expect(screen.queryByText(sorry)).not.toBeOnTheScreen());
  expect(openURL).toHaveBeenCalledTimes(1);
});

test('leaving during a probe cancels it without an error', async () => {
  recommend.mockReturnValue(NEVER);
  const { unmount } = open();
  await press(/Honda/);
  unmount();
  await act(async () => {});
  expect(loggedMessages('error')).toEqual([]);
  expect(getStoreId).not.toHaveBeenCalled();
});

test('a failed garage load shows its error above the stored vehicles', async () => {
  const { store, unmount } = open();
  await screen.findByText(/Honda/);
  unmount();

  jest.spyOn(GarageService, 'getGarage').mockReturnValue(failure);
  render(<BatteryRecommenderSelectVehicle />, { route: Routes.BatteryRecommenderSelectVehicle(), store });
  await screen.findByText(/^Oops/);
  expect(screen.getByText(/Honda/)).toBeOnTheScreen();
});

type Navigation = ReturnType<typeof open>['navigation'];
const swipeBack = (navigation: Navigation) =>
  act(async () => navigation.dispatch({ ...StackActions.pop(), source: navigation.getCurrentRoute()?.key }));

test.each([
  ['the back button', 'back', () => press('Go back')],
  ['a swipe', 'back', swipeBack],
  ['"Cancel"', 'cancel', () => press('Cancel')],
])('%s reports the exit once and leaves', async (_way, label, leave) => {
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockReturnValue();
  const { navigation } = open();
  await screen.findByText(/Honda/);
  await leave(navigation);
  expect(track.mock.calls).toEqual([[{ category: 'Battery Recommender', action: 'Exit', label }]]);
  expect(navigation.getCurrentRoute()?.name).toBe('Home');
});
