import { render } from '@test/render';
import { signIn } from '@test/serveApi';
import { act, screen } from '@testing-library/react-native';
import { firstValueFrom } from 'rxjs';
import { UserStateRepositoryImpl } from '@/core/api/UserStateRepositoryImpl';
import { ScaledText } from '@/ui/base/ScaledText';
import type { IdentityProtectedOptions } from './createScreenTable';
import { IdentityProtectedArea } from './IdentityProtectedArea';

const Protected = () => <ScaledText>Only for you</ScaledText>;

const open = (options: IdentityProtectedOptions = {}) =>
  render(<IdentityProtectedArea component={Protected} {...options} />, { route: 'UserOrders' }).navigation;

it.each<[IdentityProtectedOptions, object]>([
  [{ eventAction: 'address book card' }, { name: 'Login', params: { eventAction: 'address book card' } }],
  [{ authNavigationType: 'sign-up' }, { name: 'SignUp' }],
])('redirects a guest and lets them in once they have an account: %j', async (options, expected) => {
  const navigation = open(options);
  expect(navigation.getCurrentRoute()).toMatchObject(expected);
  expect(screen.queryByText('Only for you', { includeHiddenElements: true })).toBeNull();

  act(() => navigation.goBack());
  expect(navigation.getCurrentRoute()).toMatchObject(expected);

  await act(() => signIn());
  act(() => navigation.goBack());
  expect(screen.getByText('Only for you')).toBeVisible();
});

it('takes a user home who signs out', async () => {
  await signIn();
  const navigation = open();
  expect(screen.getByText('Only for you')).toBeVisible();
  await act(() => firstValueFrom(UserStateRepositoryImpl.clearUserProfile()));
  expect(navigation.getCurrentRoute()?.name).toBe('Home');
});

it('asks for the loyalty membership where it is needed, while the screen is in front', async () => {
  await signIn();
  const navigation = open({ velmoraProfileRequired: true });
  expect(navigation.getCurrentRoute()).toMatchObject({
    name: 'VelmoraPrompt',
    params: { showSkipButton: false },
  });

  act(() => navigation.navigate('Info'));
  await act(() => signIn({ firstName: 'Ann' }));
  expect(navigation.getCurrentRoute()?.name).toBe('Info');

  await act(() => signIn({ loyaltyNumber: '77' }));
  act(() => navigation.navigate('UserOrders', undefined, { pop: true }));
  expect(screen.getByText('Only for you')).toBeVisible();
});
