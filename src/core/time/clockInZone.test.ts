import dayjs from 'dayjs';
import { clockInZone } from './clockInZone';

it.each([
  ['the evening before', Date.UTC(2025, 2, 8, 4), 'America/New_York', 'Fri 3/7/2025 11:00 pm'],
  ['midnight', '2026-01-01T05:00:00Z', 'America/New_York', 'Thu 1/1/2026 12:00 am'],
  ['the last minute of winter time', '2026-03-08T06:59:00Z', 'America/New_York', 'Sun 3/8/2026 1:59 am'],
  ['the first of summer time', new Date('2026-03-08T07:00:00Z'), 'America/New_York', 'Sun 3/8/2026 3:00 am'],
  ['an hour that its neighbours skip', '2026-03-08T09:30:00Z', 'America/Phoenix', 'Sun 3/8/2026 2:30 am'],
  ['a time with an offset', dayjs('2026-06-05T15:30:00-04:00'), 'Pacific/Honolulu', 'Fri 6/5/2026 9:30 am'],
])('reads %s', (_, instant, zone, text) => {
  expect(clockInZone(instant, zone)?.format('ddd M/D/YYYY h:mm a')).toBe(text);
});

it('returns the parts as numbers', () => {
  const clock = clockInZone('2026-12-29T00:59:07Z', 'America/New_York');
  expect(clock).toMatchObject({ weekday: 1, hour: 19, minute: 59, second: 7 });
});

it.each([
  [undefined, 'America/New_York'],
  ['soon', 'America/New_York'],
  ['2026-06-05T12:00:00Z', undefined],
  ['2026-06-05T12:00:00Z', 'Atlantis'],
])('has no clock for %s in %s', (instant, zone) => {
  expect(clockInZone(instant, zone)).toBeUndefined();
});
