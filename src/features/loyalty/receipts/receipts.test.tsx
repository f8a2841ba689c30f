import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { heldBack, serveApi, signIn } from '@test/serveApi';
import { act, fireEvent, screen } from '@testing-library/react-native';
import dayjs from 'dayjs';
import { View } from 'react-native';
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

const conflict = { status: 409, data: { name: ErrorNames.CONFLICT } };

test.each([
  [
    'a claim counts as accepted when only the response was lost',
    { status: 504 },
    'Receipt Added Successfully',
  ],
  ['a claimed receipt is refused', conflict, 'This purchase has already earned Velmora points'],
])('%s', async (_, first, title) => {
  await claim(jest.fn().mockReturnValueOnce(first).mockReturnValue(conflict));
  for (const _ of [1, 2, 3]) await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.getByText(title)).toBeTruthy();
});

test.each([
  [{ status: 400 }, /Unable to Add Receipt/],
  [conflict, /This purchase has already earned Velmora points/],
])('a toast tells a shopper who has left that their claim failed: %j', async (response, message) => {
  const refusal = heldBack(response);
  await claim(refusal.respond);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  screen.rerender(<View />);
  refusal.release();
  await act(() => jest.advanceTimersByTimeAsync(1000));
  screen.getByText(message);
  expectLogged('warn', 'A change failed after its screen had closed');
});

test('a claim is sent once, even if the button is pressed before its result shows', async () => {
  const requests = await claim({ data: {} });
  while (screen.queryByLabelText('Submit', { includeHiddenElements: true })?.props.accessibilityState.busy)
    await act(() => jest.advanceTimersByTimeAsync(10));
  expect(screen.queryByText('Receipt Added Successfully')).toBeNull();
  fireEvent.press(screen.getByLabelText('Submit', { includeHiddenElements: true }));
  for (const _ of [1, 2, 3]) await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.getByText('Receipt Added Successfully')).toBeTruthy();
  expect(requests).toHaveLength(1);
});
