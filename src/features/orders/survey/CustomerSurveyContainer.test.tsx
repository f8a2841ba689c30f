import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { WebView, type WebViewProps } from 'react-native-webview';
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

beforeEach(() => mockInject.mockClear());

it.each([
  ['asks the page once it has loaded', ['onLoad'], 'CustomerSurvey'],
  ['closes a survey that is still loading', [], 'Home'],
  ['closes a survey that has failed to load', ['onLoad', 'onError'], 'Home'],
  ['closes a survey that loads anew', ['onLoad', 'onRenderProcessGone'], 'Home'],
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
});

it.each([
  ['the shopper turns back', () => pressBackKey(), [[expect.stringContaining('goBack()')]]],
  ['the server fails', ({ onHttpError }: WebViewProps) => onHttpError?.({} as never), []],
  ['its page starts over', (page: WebViewProps) => page.onRenderProcessGone?.({} as never), []],
])('a survey is not taken for completed if %s while it is sent', (_, happen, scripts) => {
  const url = 'https://survey.example/';
  const route = Routes.CustomerSurvey({ surveyType: 'Delete Profile', additionalInformation: {}, url });
  render(<CustomerSurveyContainer />, { route });
  const page = screen.UNSAFE_getByType(WebView);
  fireEvent(page, 'load');
  fireEvent(page, 'message', { nativeEvent: { data: 'click' } });
  act(() => {
    happen(page.props);
    // Phones report what happens within one frame together.
    page.props.onNavigationStateChange({ navigationType: 'other' });
  });
  expect(mockInject.mock.calls).toEqual(scripts);
});

it.each([
  ['another page of the survey', { url: 'https://survey.example/2', isTopFrame: true }, true],
  ['a page of another host', { url: 'https://films.example/', isTopFrame: true }, false],
  ['what a page embeds from another host', { url: 'https://films.example/', isTopFrame: false }, true],
])('loads %s: %s', (_, request, loads) => {
  const url = 'https://survey.example/';
  const route = Routes.CustomerSurvey({ surveyType: 'Feedback', additionalInformation: {}, url });
  render(<CustomerSurveyContainer />, { route });
  const { onShouldStartLoadWithRequest } = screen.UNSAFE_getByType(WebView).props;
  expect(onShouldStartLoadWithRequest(request)).toBe(loads);
});
