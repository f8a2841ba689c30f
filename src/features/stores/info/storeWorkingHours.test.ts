import type { HoursByDate } from '@client/contract/vehicles/store';
import dayjs from 'dayjs';
import { getStoreWorkingHours, toAmericanHourClock } from './storeWorkingHours';

// The store is where the phone is.
const timezone = Intl.DateTimeFormat().resolvedOptions().timeZone;
const day = (date: string, open = '07:30', close = '21:00'): HoursByDate => ({
  date,
  isClosed: false,
  open,
  close,
});
const closedOn = (date: string): HoursByDate => ({ date, isClosed: true });

// A Friday.
const at = (time: string) => dayjs(`2026-06-05T${time}`);
const week = [day('2026-06-05'), day('2026-06-06')];

it.each<[string, string, HoursByDate[], object]>([
  ['before opening', '07:29', week, { isOpen: false, opensAt: 'Today at 7:30 AM' }],
  ['from the first minute', '07:30', week, { isOpen: true, openUntil: '9:00 PM' }],
  ['before the last half hour', '20:29', week, { isOpen: true, isClosingSoon: false }],
  ['in the last half hour', '20:30', week, { isOpen: true, isClosingSoon: true }],
  ['after closing', '21:00', week, { isOpen: false, opensAt: 'Tomorrow at 7:30 AM' }],
  [
    'on a closed weekend',
    '12:00',
    [closedOn('2026-06-05'), closedOn('2026-06-06'), closedOn('2026-06-07'), day('2026-06-08', '08:00')],
    { isOpen: false, opensAt: 'Monday at 8:00 AM' },
  ],
  [
    'with a day that ends before it begins',
    '12:00',
    [day('2026-06-05', '07:30', '00:00')],
    { isOpen: false },
  ],
  ['without a schedule', '12:00', [], { isOpen: false, opensAt: undefined }],
  ['whose record lacks the schedule', '12:00', undefined as never, { isOpen: false, opensAt: undefined }],
  [
    'whose record was loaded the day before',
    '07:00',
    [day('2026-06-04', '06:00'), ...week],
    { isOpen: false, opensAt: 'Today at 7:30 AM' },
  ],
  ['whose record is too old', '07:30', [day('2026-06-01')], { isOpen: true }],
])('a store %s', (_, time, hoursByDate, expected) => {
  expect(getStoreWorkingHours(at(time), { hoursByDate, timezone })).toMatchObject(expected);
});

it('goes by the clock of the store', () => {
  const isOpenIn = (timezone: string) =>
    getStoreWorkingHours(dayjs('2026-06-05T12:00:00-04:00'), { hoursByDate: week, timezone }).isOpen;
  expect(isOpenIn('America/New_York')).toBe(true);
  expect(isOpenIn('Pacific/Honolulu')).toBe(false);
});

it("goes by the phone's clock when the store's zone is unknown", () => {
  const store = { hoursByDate: week, timezone: 'Nowhere' };
  expect(getStoreWorkingHours(at('07:29'), store).isOpen).toBe(false);
  expect(getStoreWorkingHours(at('07:30'), store).isOpen).toBe(true);
});

it.each([
  ['07:30', '7:30 AM'],
  ['12:00', '12:00 PM'],
  ['00:00', '12:00 AM'],
])('writes %s as %s', (time, text) => expect(toAmericanHourClock(time)).toBe(text));
