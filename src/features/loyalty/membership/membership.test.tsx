import { VelmoraFlowType } from '@client/contract/customer/loyaltyEnums';
import { UserType } from '@client/contract/customer/userEnums';
import { ConflictError, EmailAlreadyTakenError, VelmoraLinkError } from '@client/contract/errors/typedErrors';
import { loggedMessages } from '@test/log';
import { render } from '@test/render';
import { heldBack, serveApi, signIn } from '@test/serveApi';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { Routes } from '@/core/navigation/Routes';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';
import { ToastService } from '@/core/toasts/ToastService';
import { buildErrorMessage } from './buildErrorMessage';
import { VelmoraForm } from './VelmoraForm';
import { VelmoraNotifications } from './VelmoraNotifications';
import { VelmoraPrompt } from './VelmoraPrompt';
import { VelmoraVerification } from './VelmoraVerification';

const phone = '6142345678';
const failure = { status: 500, data: { message: 'Down' } };
const press = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }));

// The form checks its fields asynchronously, when it appears and again on submit.
async function savePreferences() {
  const button = await screen.findByRole('button', { name: 'Save Information', disabled: false });
  await act(async () => fireEvent.press(button));
}

test.each([
  ['A', 'Lee', 'first'],
  ['', 'L', 'last'],
  ['A', 'L', 'first and last'],
])('"%s %s" is too short a name to join', async (firstName, lastName, which) => {
  await signIn({ firstName, lastName });
  await render(<VelmoraPrompt />, { route: 'VelmoraPrompt' });
  expect(screen.getByText(`We're sorry, ${which} name must contain at least 2 letters.`)).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'I would like to join' })).toBeDisabled();
});

test("going back from the prompt also leaves the members' screen that opened it", async () => {
  await signIn({ loyaltyNumber: undefined });
  const { navigation } = await render(<VelmoraPrompt />, {
    route: 'VelmoraPrompt',
    openedFrom: ['Home', 'Velmora'],
  });
  await press('Go back');
  expect(navigation.getCurrentRoute()?.name).toBe('Home');
});

test('an unchanged number is not saved before the code is requested', async () => {
  await signIn({ phone });
  const requests = serveApi({ 'POST /velmora/verify': { data: {} } });
  const { navigation } = await render(<VelmoraForm />, {
    route: Routes.VelmoraForm({ flowType: VelmoraFlowType.LINK }),
  });
  await press('Join Now');
  await waitFor(() => expect(navigation.getCurrentRoute()?.name).toBe('VelmoraVerification'));
  expect(requests.map(({ data }) => data)).toEqual([{ flowType: 'merge', transferMethod: 'message' }]);
});

test.each([
  [new ConflictError(), 'this phone number already exists'],
  [new EmailAlreadyTakenError(), 'this email already exists'],
  [new VelmoraLinkError(), `with this phone: ${phone}`],
  [new Error(), 'Please check the code'],
])('%p is explained', (error, text) => expect(buildErrorMessage(error, phone)).toContain(text));

test('the preference of a member who is not in the store yet survives saving', async () => {
  await signIn({ loyaltyNumber: '42' });
  const requests = serveApi({
    'GET /velmora/profile': { data: { loyaltyNumber: '42', phone, communicationPreference: 'Text' } },
    'PUT /velmora/profile': { data: { loyaltyNumber: '42' } },
  });
  const { navigation } = await render(<VelmoraNotifications />, {
    route: 'VelmoraNotifications',
    openedFrom: ['Home'],
  });
  await savePreferences();
  await waitFor(() => expect(navigation.getCurrentRoute()?.name).toBe('Home'));
  expect(requests.at(-1)?.data).toEqual({ communicationPreference: 'Text', phone });
});

test('preferences that could not be loaded cannot be overwritten, but are loaded once the network is back', async () => {
  await signIn({ loyaltyNumber: '42' });
  let status = 500;
  const data = { loyaltyNumber: '42', phone, communicationPreference: 'Text' };
  serveApi({ 'GET /velmora/profile': () => ({ status, data }) });
  await render(<VelmoraNotifications />, { route: 'VelmoraNotifications' });
  await screen.findByText('Oops, something went wrong!');
  expect(screen.queryByRole('button', { name: 'Save Information' })).toBeNull();
  status = 200;
  await act(async () => networkIsBack$.next());
  expect(await screen.findByRole('checkbox', { name: 'Send me text notifications' })).toBeChecked();
});

test('a failed save of the preferences keeps the screen and its values', async () => {
  const toast = jest.spyOn(ToastService, 'showErrorToast').mockImplementation();
  await signIn({ loyaltyNumber: '42' });
  const requests = serveApi({
    'GET /velmora/profile': { data: { loyaltyNumber: '42', phone, communicationPreference: 'Text' } },
    'PUT /velmora/profile': failure,
  });
  await render(<VelmoraNotifications />, { route: 'VelmoraNotifications', openedFrom: ['Home'] });
  const texts = await screen.findByRole('checkbox', { name: 'Send me text notifications' });
  await act(async () => fireEvent.press(texts));
  await savePreferences();
  await waitFor(() =>
    expect(toast).toHaveBeenCalledWith(expect.stringContaining('Error while updating Velmora')),
  );
  expect(loggedMessages('error')).toContain('Error updating Velmora profile');
  expect(requests.find(({ method }) => method.toUpperCase() === 'PUT')?.data).toEqual({ phone });
  expect(await screen.findByRole('checkbox', { name: 'Send me text notifications' })).not.toBeChecked();
});

test('the preferences cannot be saved until the number is complete', async () => {
  await signIn({ loyaltyNumber: '42' });
  const requests = serveApi({
    'GET /velmora/profile': { data: { loyaltyNumber: '42' } },
    'PUT /velmora/profile': { data: { loyaltyNumber: '42' } },
  });
  await render(<VelmoraNotifications />, { route: 'VelmoraNotifications', openedFrom: ['Home'] });
  const number = await screen.findByLabelText('Mobile Number');
  const save = () => screen.getByRole('button', { name: 'Save Information' });
  await waitFor(() => expect(save()).toBeDisabled());

  await act(async () => fireEvent.changeText(number, phone.slice(0, 9)));
  await act(async () => fireEvent(number, 'blur'));
  expect(screen.getByText('Please enter a valid phone number.')).toBeVisible();
  expect(save()).toBeDisabled();

  await act(async () => fireEvent.changeText(number, phone));
  await savePreferences();
  await waitFor(() => expect(requests.at(-1)?.data).toEqual({ phone }));
});

test('a changed number is saved once, although the code has to be requested twice', async () => {
  await signIn({ phone });
  const requests = serveApi({
    'PATCH /user': ({ data }) => ({
      data: { userId: 'ann', type: UserType.REGISTERED, ...(data as object) },
    }),
    'POST /velmora/verify': failure,
  });
  await render(<VelmoraForm />, { route: Routes.VelmoraForm({ flowType: VelmoraFlowType.JOIN }) });
  await fireEvent.changeText(screen.getByLabelText(/^Mobile Number/), '6142345679');
  for (const _attempt of [1, 2]) {
    await press('Join Now');
    await screen.findByText('Something went wrong, please check the number and try again.');
  }
  expect(requests.map(({ url }) => url)).toEqual(['/user', '/velmora/verify', '/velmora/verify']);
  expect(requests[0]?.data).toEqual({ phone: '6142345679', receiveSMSPreference: false });
});

test('a failed resend is not reported as sent, and can be tried again', async () => {
  const toast = jest.spyOn(ToastService, 'showInformativeToast');
  await signIn({ phone });
  serveApi({ 'POST /velmora/verify': failure });
  await render(<VelmoraVerification />, {
    route: Routes.VelmoraVerification({ flowType: VelmoraFlowType.JOIN }),
  });
  await act(() => fireEvent.press(screen.getByRole('button', { name: 'Resend code' })));
  await screen.findByText('An error occurred while resending the verification code');
  expect(screen.getByRole('button', { name: 'Resend code' })).toBeEnabled();
  expect(toast).not.toHaveBeenCalled();
});

test('a new member is reported, even if the screen closes before the response arrives', async () => {
  const trackSignUp = jest.spyOn(AnalyticsService, 'trackVelmoraSignUp').mockReturnValue();
  await signIn({ phone });
  const joined = heldBack({ data: { loyaltyNumber: '12' } });
  const requests = serveApi({ 'POST /velmora/profile': joined.respond });
  const { unmount } = await render(<VelmoraVerification />, {
    route: Routes.VelmoraVerification({ flowType: VelmoraFlowType.JOIN }),
  });
  fireEvent.changeText(screen.getByPlaceholderText('Enter Verification Code'), '123456');
  await press('Verify');
  await waitFor(() => expect(requests).toHaveLength(1));
  unmount();
  joined.release();
  await waitFor(() => expect(trackSignUp.mock.calls).toEqual([[VelmoraFlowType.JOIN]]));
});
