import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { act, screen, waitFor } from '@testing-library/react-native';
import { Routes } from '@/core/navigation/Routes';
import { source, watchEffects } from '../common/contentFixture';
import { DynamicComponent } from './DynamicComponent';
import { DynamicPage } from './DynamicPage';

const unavailable = 'The page you are looking for is not yet available in the mobile app.';
const banner = { data: { source, type: 'Banner', parameters: { content: { title: 'Sale' } } } };
const missing = { status: 404, data: { name: 'NotFoundError', message: 'Gone' } };

test.each([
  ['successful', banner, 'Sale'],
  ['not_supported', { data: { source, type: 'SubHero', parameters: {} } }, unavailable],
  ['error', { status: 500 }, unavailable],
])('a page that is reported as %s loads once, also when it is returned to', async (label, response, text) => {
  const effects = watchEffects();
  const requests = serveApi({ 'GET /component/WEB_O_A': response });
  const { navigation } = render(<DynamicPage />, { route: Routes.DynamicPage({ pageId: 'WEB_O_A' }) });
  expect(screen.queryByText(unavailable)).toBeNull();
  await screen.findByText(text);

  await act(async () => navigation.navigate('VehicleGarage'));
  await act(async () => navigation.goBack());
  expect(requests).toHaveLength(1);
  expect(effects).toEqual([`WEB_O_A | dynamic content render | ${label}`]);
});

test('a single component follows its id, and shows nothing when it fails', async () => {
  const effects = watchEffects();
  serveApi({ 'GET /component/a': banner, 'GET /component/b': missing });
  render(<DynamicComponent componentId="a" />);
  await screen.findByText('Sale');

  screen.rerender(<DynamicComponent componentId="b" />);
  await waitFor(() => expectLogged('error', 'Error loading dynamic component'));
  expect(screen.queryByText(/./)).toBeNull();
  expect(effects).toEqual([]);
});
