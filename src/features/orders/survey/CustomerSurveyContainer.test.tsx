import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { WebView } from 'react-native-webview';
import { Routes } from '@/core/navigation/Routes';
import { pressBackKey } from '@/platform/system/backKey';
import { CustomerSurveyContainer } from './CustomerSurveyContainer';

const mockInject = jest.fn();
jest.mock('react-native-webview', () => ({
  WebView: ({ ref }: { ref: never }) => {
    require('react').useImperativeHandle(ref, () => ({ injectJavaScript: mockInject }));
    return null;
  },
}));

it.each([
  ['asks the page once it has loaded', ['onLoadEnd'], 'CustomerSurvey'],
  ['closes a survey that is still loading', [], 'Home'],
  ['closes a survey that has failed to load', ['onError', 'onLoadEnd'], 'Home'],
])('the back key %s', (_, events, route) => {
  const survey = Routes.CustomerSurvey({
    surveyType: 'Feedback',
    additionalInformation: {},
    url: 'https://survey.example/',
  });
  const { navigation } = render(<CustomerSurveyContainer />, { route: survey });
  act(() => navigation.reset({ index: 1, routes: [{ name: 'Home' }, survey] }));
  for (const event of events) fireEvent(screen.UNSAFE_getByType(WebView), event);
  act(() => void pressBackKey());
  expect(navigation.getCurrentRoute()?.name).toBe(route);
  expect(mockInject).toHaveBeenCalledTimes(route === 'Home' ? 0 : 1);
  mockInject.mockClear();
});
