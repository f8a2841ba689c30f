import { render } from '@test/render';
import { startStore } from '@test/startStore';
import { act } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';
import { actions } from '../store/appLifecycle';
import { AnalyticsService } from './AnalyticsService';
import { useComplexViewTracking } from './useComplexViewTracking';

const trackView = jest.spyOn(AnalyticsService, 'trackView').mockReturnValue();
const listen = jest.spyOn(AppState, 'addEventListener');

function changeAppState(state: AppStateStatus) {
  AppState.currentState = state;
  act(() => {
    for (const [event, listener] of listen.mock.calls) if (event === 'change') listener(state);
  });
}

function Deals({ isScreenLoading = false }) {
  useComplexViewTracking({
    screen: 'VelmoraCouponsAndDeals',
    payload: () => ({ deals: [], remarks: [] }),
    isScreenLoading,
  });
  return null;
}

it('reports one view a visit, once the screen is seen and loaded', () => {
  AppState.currentState = 'active';
  const store = startStore();
  const { rerender, navigation } = render(<Deals isScreenLoading />, { route: 'CouponsAndDeals', store });
  act(() => void store.dispatch(actions.hideSplash()));
  expect(trackView).not.toHaveBeenCalled();
  rerender(<Deals />);
  rerender(<Deals />);
  expect(trackView).toHaveBeenCalledTimes(1);
  expect(trackView.mock.lastCall?.[0]).toMatchObject({ screen: 'VelmoraCouponsAndDeals' });

  changeAppState('background');
  rerender(<Deals />);
  expect(trackView).toHaveBeenCalledTimes(1);
  changeAppState('active');
  expect(trackView).toHaveBeenCalledTimes(2);

  act(() => navigation.navigate('Info'));
  rerender(<Deals />);
  expect(trackView).toHaveBeenCalledTimes(2);
  act(() => navigation.goBack());
  expect(trackView).toHaveBeenCalledTimes(3);
});
