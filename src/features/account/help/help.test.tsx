import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi, signIn } from '@test/serveApi';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AppActionService } from '@/core/actions/AppActionService';
import { LinkingService } from '@/core/actions/LinkingService';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { CustomerService } from './CustomerService';
import { Info } from './Info';
import { PurchaseTerms } from './PurchaseTerms';

it('swaps the password row of Customer Service when the user signs in', async () => {
  render(<CustomerService />);
  expect(screen.getByText('Forgot Password')).toBeTruthy();
  expect(screen.queryByText('Delete Your Account')).toBeNull();
  await act(() => signIn());
  expect(screen.getByText('Change Password')).toBeTruthy();
  expect(screen.queryByText('Forgot Password')).toBeNull();
});

it('follows the links of the terms from their source, and refuses scripts', async () => {
  const content =
    '<script>steal()</script><p><a href="javascript:steal()">Bad</a></p><p><a href="/cart">Good</a></p><a href="tel:1">Call</a>';
  serveApi({
    'GET /component/purchase_terms': {
      data: { type: 'html', source: 'https://terms.example', parameters: { header: 'Terms', content } },
    },
  });
  const create = jest.spyOn(AppActionService, 'create');
  const openUrl = jest.spyOn(LinkingService, 'openUrl').mockResolvedValue(undefined);
  render(<PurchaseTerms />);
  await screen.findByText('Terms');
  fireEvent.press(await screen.findByText('Bad'));
  for (const link of ['Good', 'Call']) await act(async () => fireEvent.press(screen.getByText(link)));
  expect(create.mock.calls).toEqual([['https://terms.example/cart']]);
  expect(openUrl.mock.calls).toEqual([['tel:1']]);
  expect(screen.queryByText(/steal/)).toBeNull();
});

it('leaves the screen empty when the terms cannot be loaded', async () => {
  serveApi({ 'GET /component/purchase_terms': { status: 400 } });
  render(<PurchaseTerms />);
  await waitFor(() => expectLogged('error', 'Error loading dynamic component'));
  expect(screen.queryByText(/./)).toBeNull();
});

it.each([
  ['Privacy Policy', ['privacy']],
  ['Terms of Service', ['terms of service']],
  ['Return Policy', []],
])('reports "%s" of Info as %j', async (row, labels) => {
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockClear().mockReturnValue();
  render(<Info />);
  await act(async () => fireEvent.press(screen.getByText(row)));
  expect(track.mock.calls).toEqual(
    labels.map((label) => [{ category: 'account screen', action: 'settings', label }]),
  );
});
