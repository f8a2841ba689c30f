import { CommonActions, StackActions } from '@react-navigation/native';
import { NavigationInspectorService } from './NavigationInspectorService';
import { NavigationService } from './NavigationService';
import { Routes } from './Routes';
import { vehicleWizardSequence } from './routeSequences';
import { getRouteBeforeRouteSequence, goBackToFirstRouteNotIn } from './routeStack';

const dispatch = jest.fn();
const route = (name: string, params?: object) => ({ name, params });
const open = (...routes: object[]) =>
  NavigationInspectorService.setRootNavigationState({ type: 'stack', routes } as never);

beforeEach(() => dispatch.mockClear());

it('opens nothing before there is a container, and is ready once', () => {
  const ready: boolean[] = [];
  const subscription = NavigationService.ready$.subscribe((isReady) => ready.push(isReady));
  NavigationService.navigate('Home');
  NavigationService.setDispatch(dispatch);
  NavigationService.setDispatch(dispatch);
  expect(dispatch).not.toHaveBeenCalled();
  NavigationService.destroy();
  NavigationService.navigate('Home');
  expect(dispatch).not.toHaveBeenCalled();
  expect(ready).toEqual([false, true, false]);
  subscription.unsubscribe();
});

it('sends what opens and closes screens', () => {
  const params = { storeId: '1' };
  NavigationService.setDispatch(dispatch);
  NavigationService.navigate(Routes.StoreDetails(params));
  NavigationService.navigate('Home');
  NavigationService.returnTo(Routes.StoreDetails(params));
  NavigationService.push(Routes.StoreDetails(params));
  NavigationService.replace(Routes.StoreDetails(params));
  NavigationService.pop(2);
  NavigationService.popStack('PasswordReset', 'PasswordReset');
  NavigationService.popStack('PasswordReset', 'PasswordResetByEmailFillInForm');
  expect(dispatch.mock.calls.flat()).toEqual([
    CommonActions.navigate('StoreDetails', params),
    CommonActions.navigate('Home'),
    StackActions.popTo('StoreDetails', params),
    StackActions.push('StoreDetails', params),
    StackActions.replace('StoreDetails', params),
    StackActions.pop(2),
    StackActions.popToTop(),
  ]);

  const ownDispatch = jest.fn();
  NavigationService.navigate('Home', ownDispatch);
  expect(ownDispatch).toHaveBeenCalledTimes(1);
  expect(dispatch).toHaveBeenCalledTimes(7);
});

it('knows the open screen and the one before', () => {
  NavigationService.setDispatch(dispatch);
  NavigationService.refresh();
  expect(dispatch).not.toHaveBeenCalled();
  expect(NavigationInspectorService.getCurrentRouteName()).toBe('Home');

  open(route('Home'), route('Search', { initialPhrase: 'oil' }));
  expect(NavigationInspectorService.getCurrentRouteName()).toBe('Search');
  expect(NavigationInspectorService.getPreviousRouteName()).toBe('');
  NavigationService.refresh();
  expect(dispatch).toHaveBeenCalledWith(StackActions.replace('Search', { initialPhrase: 'oil' }));

  const tabs = {
    type: 'tab',
    routes: [
      { key: 'a', name: 'First' },
      { key: 'b', name: 'Second' },
    ],
    history: [{ key: 'b' }, { key: 'a' }],
  };
  open(route('Home'), { name: 'Tabs', state: tabs });
  expect(NavigationInspectorService.getCurrentRouteName()).toBe('First');
  expect(NavigationInspectorService.getPreviousRouteName()).toBe('Search');
  expect(NavigationInspectorService.getLastNavigationHistoryChange()).toMatch(/"Search".* =====> .*"First"/);
});

it.each([
  [['Home', 'VehicleWizard', 'VehicleWizardYear', 'VehicleWizardMake'], 'Home'],
  [['Home', 'VehicleWizard', 'VehicleWizardMake'], 'VehicleWizard'],
  [['Home', 'VehicleGarage'], 'VehicleGarage'],
])('finds where a flow was entered from: %j', (names, name) => {
  const routes = names.map((each) => route(each, { from: each }));
  expect(getRouteBeforeRouteSequence(routes, { vehicleId: '7' }, vehicleWizardSequence)).toEqual({
    name,
    params: { from: name, vehicleId: '7' },
  });
});

it.each([
  [['Home', 'Search', 'Login'], 1],
  [['Home', 'Login', 'SignUp'], 2],
  [['Home', 'Login', 'Search'], undefined],
])('goes back past screens of a list: %j', (names, count) => {
  NavigationService.setDispatch(dispatch);
  goBackToFirstRouteNotIn(
    ['Login', 'SignUp'],
    names.map((name) => route(name)),
  );
  expect(dispatch.mock.calls.flat()).toEqual(count ? [StackActions.pop(count)] : []);
});
