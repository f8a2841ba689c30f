import type { HoursByDate, Store, Weekday } from '@client/contract/vehicles/store';

interface Day {
  /** 0 is Sunday. */
  weekday: number;
  /** The current time of day in minutes. Only set for today. */
  now?: number;
}

type Opening = [open: string, close: string];

/** Opening hour patterns. Some follow the clock, so that there is always a store in each state. */
const patterns = {
  usual: ({ weekday }: Day): Opening => (weekday === 0 ? ['09:00', '19:00'] : ['07:30', '21:00']),
  workshop: ({ weekday }: Day): Opening | undefined => (weekday === 0 ? undefined : ['07:00', '18:00']),
  alwaysOpen: (): Opening => ['00:00', '23:59'],
  closingSoon: ({ now }: Day): Opening => ['00:00', now === undefined ? '21:00' : toTime(now + 20)],
  closedNow: ({ now = 0 }: Day): Opening => (now < 12 * 60 ? ['13:00', '21:00'] : ['06:00', '11:00']),
  closedToday: ({ now }: Day): Opening | undefined => (now === undefined ? ['07:30', '21:00'] : undefined),
};
export type HoursPattern = keyof typeof patterns;

const week: [weekDayIndex: number, weekDay: Weekday][] = [
  [1, 'Monday'],
  [2, 'Tuesday'],
  [3, 'Wednesday'],
  [4, 'Thursday'],
  [5, 'Friday'],
  [6, 'Saturday'],
  [0, 'Sunday'],
];

/** Formats minutes as a time, capped at the last minute of the day. */
const toTime = (minutes: number) => {
  const minute = Math.min(minutes, 24 * 60 - 1);
  return [Math.floor(minute / 60), minute % 60].map((part) => String(part).padStart(2, '0')).join(':');
};

/** The week from Monday; an empty entry is a closed day. */
export const weeklyHours = (pattern: HoursPattern): Store['hours'] =>
  week.map(([weekDayIndex, weekDay]) => {
    const opening = patterns[pattern]({ weekday: weekDayIndex });
    return opening ? { weekDayIndex, weekDay, open: opening[0], close: opening[1] } : {};
  });

/** Returns the hours for seven days, starting with today in the store's time zone. */
export function datedHours(pattern: HoursPattern, timezone: string, time: number): HoursByDate[] {
  // The Swedish locale formats a time as "2026-12-24 18:30:00".
  const [today = '', clock = ''] = new Date(time).toLocaleString('sv-SE', { timeZone: timezone }).split(' ');
  const [hours = 0, minutes = 0] = clock.split(':').map(Number);
  return Array.from({ length: 7 }, (_, index) => {
    const day = new Date(today);
    day.setUTCDate(day.getUTCDate() + index);
    const date = day.toISOString().slice(0, 10);
    const now = index === 0 ? hours * 60 + minutes : undefined;
    const opening = patterns[pattern]({ weekday: day.getUTCDay(), now });
    return opening
      ? { date, isClosed: false, open: opening[0], close: opening[1] }
      : { date, isClosed: true };
  });
}
