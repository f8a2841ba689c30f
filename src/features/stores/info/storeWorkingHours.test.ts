import type { HoursByDate } from '@client/contract/vehicles/store';
import dayjs from 'dayjs';
import { getStoreWorkingHours, toAmericanHourClock } from './storeWorkingHours';

const timezone = 'America/New_York';
const day = (date: string, open = '07:30', close = '21:00'): HoursByDate => ({
  date,
  isClosed: false,
  open,
  close,
});
const closedOn = (date: string): HoursByDate => ({ date, isClosed: true });

// A Friday; New York is four hours behind.
const at = (time: string) => dayjs.tz(`2026-06-05 ${time}`, timezone);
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
])('a store %s', (_, time, hoursByDate, expected) => {
  expect(getStoreWorkingHours(at(time), { hoursByDate, timezone })).toMatchObject(expected);
});

it('goes by the clock of the store', () => {
  const inHonolulu = { hoursByDate: week, timezone: 'Pacific/Honolulu' };
  expect(getStoreWorkingHours(at('12:00'), inHonolulu).isOpen).toBe(false);
  expect(getStoreWorkingHours(at('12:00'), { hoursByDate: [], timezone: 'Nowhere' }).isOpen).toBe(false);
});

it.each([
  ['07:30', '7:30 AM'],
  ['12:00', '12:00 PM'],
  ['00:00', '12:00 AM'],
])('writes %s as %s', (time, text) => expect(toAmericanHourClock(time)).toBe(text));
