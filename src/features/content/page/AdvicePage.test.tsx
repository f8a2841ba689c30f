import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { LinkingService } from '@/core/actions/LinkingService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { websiteUrl } from '@/core/texts/urlUtils';
import * as phone from '@/platform/device/phone';
import { watchEffects } from '../common/contentFixture';
import { AdvicePage } from './AdvicePage';

const pagePath = '/r/search?q=oil';
const domain = websiteUrl.replace('https://', '');
const unavailable = 'The page you are looking for is not yet available in the mobile app.';

const article = () => screen.getByTestId('article', { includeHiddenElements: true });
const post = (message: unknown, url = websiteUrl + pagePath) => {
  const data = typeof message === 'string' ? message : JSON.stringify(message);
  act(() => article().props.onMessage({ nativeEvent: { data, url } }));
};
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

let effects: string[];
beforeEach(() => {
  jest.useFakeTimers();
  effects = watchEffects();
});
const open = (path = pagePath) => render(<AdvicePage />, { route: Routes.AdvicePage({ pagePath: path }) });

test('the article stays invisible until any page reports that it has loaded', async () => {
  open();
  expect(article()).toHaveProp('source', { uri: websiteUrl + pagePath });
  expect(article()).toHaveProp('originWhitelist', ['*']);
  for (const message of ['not JSON', 'null', { type: 'other' }]) post(message);
  expect(article()).not.toBeVisible();

  post({ type: 'page loaded' }, 'https://elsewhere.example/');
  await wait(60_000);
  expect(article()).toBeVisible();
});

test.each([
  [`https://${domain}/r/a`, 'http://b.example/x', ['https://b.example/x']],
  [`https://shop.${domain}`, '/p/1', ['/p/1']],
  [`https://${domain}`, 7, []],
  [`https://${domain}`, 'javascript:void(0)', []],
  [`http://${domain}/r/a`, '/p/1', []],
  [`https://evil${domain}/`, '/p/1', []],
  [`https://${domain}.evil.example/`, '/p/1', []],
])('a link from %s to %s runs %j', (url, href, expected) => {
  open();
  post({ type: 'link', href }, url);
  expect(effects).toEqual(expected);
});

test('an article that another screen covers opens nothing', () => {
  open();
  act(() => NavigationService.navigate('VehicleGarage'));
  post({ type: 'link', href: '/r/a' });
  expect(effects).toEqual([]);
});

const newSearch = `${websiteUrl}/r/search?q=pads`;

test.each([
  ['android', { url: `http://${domain}/r/search` }, false, []],
  ['android', { url: newSearch }, false, [newSearch]],
  ['android', { url: newSearch, loading: false }, true, []],
  ['android', { url: `${websiteUrl}/r/advice/a` }, true, []],
  ['android', { url: 'intent://x#Intent;end' }, false, []],
  ['android', { url: 'tel:123' }, false, ['tel:123']],
  ['ios', { url: 'tel:123', isTopFrame: false }, false, []],
  ['ios', { url: 'about:srcdoc', isTopFrame: false }, true, []],
  ['ios', { url: newSearch }, true, []],
  ['ios', { url: newSearch, navigationType: 'formsubmit' }, false, [newSearch]],
] as const)('on %s, %j loads: %s', (os, request, loads, expected) => {
  jest.replaceProperty(phone, 'phoneOS', os);
  const openUrl = jest.spyOn(LinkingService, 'openUrl').mockClear().mockResolvedValue(undefined);
  open('/r/advice/b');
  expect(article().props.onShouldStartLoadWithRequest({ loading: true, ...request })).toBe(loads);
  expect([...effects, ...openUrl.mock.calls.flat()]).toEqual(expected);
});

test('a search page loads in place, redirects included, and only then opens new searches', () => {
  jest.replaceProperty(phone, 'phoneOS', 'android');
  open();
  const loads = (url: string) => article().props.onShouldStartLoadWithRequest({ url, loading: true });
  expect([pagePath, '/r/search/?q=oil'].map((path) => loads(websiteUrl + path))).toEqual([true, true]);
  expect(effects).toEqual([]);
  post({ type: 'page loaded' });
  expect(loads(newSearch)).toBe(false);
  expect(effects).toEqual([newSearch]);
});

test.each([
  ['ios', 'contentProcessDidTerminate'],
  ['android', 'renderProcessGone'],
] as const)('on %s, after %s the article loads anew, redirects included', (os, event) => {
  jest.replaceProperty(phone, 'phoneOS', os);
  open();
  post({ type: 'page loaded' });
  const before = article();
  fireEvent(before, event);
  expect(article()).not.toBe(before);
  expect(article()).toHaveProp('source', { uri: websiteUrl + pagePath });
  expect(article()).not.toBeVisible();
  const redirect = { url: `${websiteUrl}/r/search/?q=oil`, loading: true };
  expect(article().props.onShouldStartLoadWithRequest(redirect)).toBe(true);
  expect(effects).toEqual([]);
});

test.each([
  ['Offline', () => fireEvent(article(), 'error', { nativeEvent: { description: 'Offline' } })],
  ['Status 404', () => fireEvent(article(), 'httpError', { nativeEvent: { statusCode: 404 } })],
  ['Timed out', () => wait(30_000)],
])('%s: a message replaces the overlay', async (reason, cause) => {
  open();
  await cause();
  await wait(500);
  await wait(500);
  expect(screen.getByText(unavailable)).toBeVisible();
  expect(screen.queryByLabelText('Loading')).toBeNull();
  expectLogged('error', 'Error loading advice page', { info: { page: '/r/search', reason } });
});
