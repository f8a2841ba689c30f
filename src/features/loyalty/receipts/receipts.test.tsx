import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi, signIn } from '@test/serveApi';
import { act, fireEvent, screen } from '@testing-library/react-native';
import dayjs from 'dayjs';
import * as phone from '@/platform/device/phone';
import type { DatePickerProps } from '@/ui/controls/DatePicker';
import { AddReceiptOnlineForm } from './AddReceiptForms';

const mockPicker = jest.fn().mockReturnValue(null);
jest.mock('@/ui/controls/DatePicker', () => ({ DatePicker: (props: DatePickerProps) => mockPicker(props) }));

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const shownPicker = (): DatePickerProps => mockPicker.mock.lastCall?.[0];
const date = () => screen.getByPlaceholderText('MM/DD/YYYY', { includeHiddenElements: true }).props.value;

beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2027, 5, 20, 23, 30) });
  jest.replaceProperty(phone, 'phoneOS', 'ios');
});

test('an iPhone takes the date that its spinner opened on when the spinner is closed, not before', () => {
  render(<AddReceiptOnlineForm startOver={jest.fn()} />);
  press('Show date/time picker');
  expect(date()).toBe('');
  press('Show date/time picker');
  expect(date()).toBe('06/17/2027');
});

test('a form that was left open overnight offers the dates of today', () => {
  jest.replaceProperty(phone, 'phoneOS', 'android');
  render(<AddReceiptOnlineForm startOver={jest.fn()} />);
  jest.setSystemTime(new Date(2027, 5, 21, 9));
  press('Show date/time picker');
  expect(dayjs(shownPicker().maximumDate).format('MM/DD')).toBe('06/18');
});

async function claim(responses: Parameters<typeof serveApi>[0][string]) {
  await signIn();
  const requests = serveApi({ 'POST /velmora/transactions/retroactive/online': responses });
  render(<AddReceiptOnlineForm startOver={jest.fn()} />);
  press('Show date/time picker');
  press('Show date/time picker');
  fireEvent.changeText(screen.getByLabelText('Confirmation Number'), '404');
  fireEvent.changeText(screen.getByLabelText('Order Sub-Total'), '5');
  press('Submit');
  return requests;
}

test.each([
  [{ status: 504 }, 'Unable to Add Receipt'],
  [{ status: 409, data: { name: ErrorNames.CONFLICT } }, 'This purchase has already earned Velmora points'],
])('a claim that fails with %j is sent once and reported', async (response, title) => {
  const requests = await claim(response);
  for (const _ of [1, 2, 3]) await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.getByText(title)).toBeTruthy();
  expect(requests).toHaveLength(1);
  expectLogged('error', 'Error adding an online retroactive transaction');
});

test('a claim is sent once, even if the button is pressed before its result shows', async () => {
  const requests = await claim({ data: {} });
  while (screen.queryByLabelText('Submit', { includeHiddenElements: true })?.props.accessibilityState.busy)
    await act(() => jest.advanceTimersByTimeAsync(10));
  fireEvent.press(screen.getByLabelText('Submit', { includeHiddenElements: true }));
  for (const _ of [1, 2, 3]) await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.getByText('Receipt Added Successfully')).toBeTruthy();
  expect(requests).toHaveLength(1);
});
