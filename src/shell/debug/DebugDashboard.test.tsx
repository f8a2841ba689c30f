import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { firstValueFrom } from 'rxjs';
import { logger } from '@/core/api/logger';
import { UserStateRepositoryImpl as repository } from '@/core/api/UserStateRepositoryImpl';
import { getIsInRemoteMaintenance, getIsInServiceMaintenance } from '@/core/store/config';
import { StateStoreHolder } from '@/core/store/StateStoreHolder';
import type { Toast } from '@/core/toasts/Toast';
import { ToastService } from '@/core/toasts/ToastService';
import { reloadApp } from '@/platform/runtime/reloadApp';
import { copyText } from '@/platform/system/copyText';
import { marketingCloud } from '@/platform/vendors/marketingCloud';
import { DebugDashboard } from './DebugDashboard';

jest.mock('@/platform/system/copyText', () => ({ copyText: jest.fn(async () => {}) }));
jest.mock('@/platform/runtime/reloadApp', () => ({ reloadApp: jest.fn(async () => {}) }));

const credentials = { email: 'ann@example.com', password: 'secret' };
const showToast = jest.spyOn(ToastService, 'showToast').mockReturnValue({} as Toast);
const storedTokens = () => firstValueFrom(repository.readIdentityTokens());
const storedCredentials = () => firstValueFrom(repository.readUserCredentials());
const copied = () => jest.mocked(copyText).mock.calls.flat();

async function use(title: string) {
  fireEvent.press(screen.getByText(title));
  await act(() => jest.advanceTimersByTimeAsync(500));
}

beforeEach(async () => {
  jest.clearAllMocks();
  await firstValueFrom(repository.clear());
  // React caches the first `setImmediate` it finds for all later tests.
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
});

it('copies, spoils and clears the tokens of the user', async () => {
  await firstValueFrom(repository.writeIdentityTokens({ token: 'abc' }));
  render(<DebugDashboard />);
  await use('Copy User Tokens');
  expect(showToast).toHaveBeenLastCalledWith('User tokens copied to clipboard');
  await use('Tamper With User Tokens');
  await use('Tamper With User Tokens');
  expect(await storedTokens()).toEqual({ token: 'c' });
  await use('Clear User Tokens');
  expect(await storedTokens()).toBeUndefined();
  await use('Copy User Tokens');
  expect(copied()).toEqual(['{"token":"abc"}', expect.not.stringContaining('{')]);
});

it("shows the user's address but never their password, and can replace it", async () => {
  await firstValueFrom(repository.writeUserCredentials(credentials));
  render(<DebugDashboard />);
  await use('View User Credentials');
  expect(showToast).toHaveBeenLastCalledWith('Email: ann@example.com\nPassword: ••••••••');
  expect(copied()).toEqual(['ann@example.com']);
  await use('Tamper With Password');
  expect(await storedCredentials()).toEqual({
    ...credentials,
    password: expect.not.stringMatching('secret'),
  });
});

it.each([
  ['Tamper With User Tokens', 'Tokens tampering failed because NO tokens were found!'],
  ['View User Credentials', 'No saved user credentials were found!'],
  ['Tamper With Password', 'Password tampering failed because NO saved user credentials were found!'],
])('"%s" fails where nothing is stored', async (title, message) => {
  render(<DebugDashboard />);
  await use(title);
  expect(showToast).toHaveBeenLastCalledWith('Oops, something went wrong!', expect.anything());
  expectLogged('error', expect.any(String), { error: { message } });
  expect([await storedTokens(), await storedCredentials()]).toEqual([undefined, undefined]);
});

it('clears all stored data before it restarts the app', async () => {
  const steps: string[] = [];
  const step = (name: string) => jest.fn(async () => void steps.push(name));
  const persistor = { pause: step('pause'), flush: step('flush'), purge: step('purge') };
  StateStoreHolder.setGlobalPersistor(persistor as never);
  jest.mocked(reloadApp).mockImplementationOnce(async () => {
    steps.push(`reload with ${await storedTokens()}`);
  });
  await firstValueFrom(repository.writeIdentityTokens({ token: 'abc' }));
  render(<DebugDashboard />);
  await use('Clear & Reload');
  expect(steps).toEqual(['pause', 'flush', 'purge', 'reload with undefined']);
});

it('logs the state of the marketing SDK where the SDK returns it', async () => {
  render(<DebugDashboard />);
  await use('Log Salesforce Marketing Cloud SDK State');
  expect(showToast).toHaveBeenLastCalledWith(
    expect.stringMatching(/Couldn't log Salesforce Marketing Cloud SDK state$/),
    expect.anything(),
  );
  jest.spyOn(marketingCloud, 'logSdkState').mockResolvedValueOnce('{"push":true}');
  await use('Log Salesforce Marketing Cloud SDK State');
  expectLogged('debug', 'Salesforce Marketing Cloud SDK state ', { info: { push: true } });
});

it('reports whether requests to the test sites pass', async () => {
  const info = jest.spyOn(console, 'info').mockReturnValue();
  const send = jest.spyOn(global, 'fetch').mockRejectedValueOnce(new Error('no timestamps'));
  const flush = jest.spyOn(logger, 'flush');
  render(<DebugDashboard />);
  await use('Make request to no-sct.badssl.com');
  send.mockResolvedValueOnce({ status: 200 } as Response);
  await use('Make request to www.example.com');
  expect(info.mock.calls.map(([message]) => message)).toEqual([
    '#CertificateTransparency: Call to https://no-sct.badssl.com/ was DENIED. Reason: ',
    '#CertificateTransparency: Call to https://www.example.com/ was PERMITTED. Result: ',
  ]);
  expect(flush).toHaveBeenCalledTimes(2);
});

it('opens the other pages, and raises an error of the app itself', async () => {
  const { store, navigation } = render(<DebugDashboard />, { route: 'DebugDashboard' });
  await use('Service Maintenance Screen');
  await use('Remote Maintenance Screen');
  expect(getIsInServiceMaintenance(store.getState())).toBe(true);
  expect(getIsInRemoteMaintenance(store.getState())).toBe(true);
  expect(() => fireEvent.press(screen.getByText('Call Undefined Method'))).toThrow('is not a function');
  await use('Debug Information');
  expect(navigation.getCurrentRoute()?.name).toBe('DebugInfo');
});
