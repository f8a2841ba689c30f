import type { Store } from '@client/contract/vehicles/store';
import dayjs, { type Dayjs } from 'dayjs';
import { clockInZone, toMinutesOfDay } from '@/core/time/clockInZone';

export interface StoreWorkingHours {
  isOpen: boolean;
  /** It closes within half an hour. */
  isClosingSoon: boolean;
  /** "9:00 PM", while it is open. */
  openUntil?: string;
  /** "Tomorrow at 7:30 AM": when it opens next. */
  opensAt?: string;
}

/** The English name of a day's weekday. */
export const weekday = (date: string | Dayjs): string => dayjs(date).format('dddd');

/** "19:00" as "7:00 PM". */
export function toAmericanHourClock(time: string): string {
  const [hour = 0, minute = 0] = time.split(':').map(Number);
  return `${hour % 12 || 12}:${String(minute).padStart(2, '0')} ${hour < 12 ? 'AM' : 'PM'}`;
}

type Schedule = Pick<Store, 'hoursByDate' | 'timezone'>;

/** If the phone doesn't know the store's zone, its own is the best guess. */
const clockOf = ({ timezone }: Schedule, now: Dayjs) => clockInZone(now, timezone) ?? now;

/** A store's hours from today on, by its own clock. The record may have been loaded the day before. */
export function getComingDays(now: Dayjs, store: Schedule) {
  const date = clockOf(store, now).format('YYYY-MM-DD');
  // Every start shows the default store, so a record without hours would keep the shopper out of the app.
  const { hoursByDate = [] } = store;
  const today = hoursByDate.findIndex((day) => day.date === date);
  return hoursByDate.slice(Math.max(today, 0));
}

/** A store's opening state at a given time. */
export function getStoreWorkingHours(now: Dayjs, store: Schedule): StoreWorkingHours {
  const time = toMinutesOfDay(clockOf(store, now).format('HH:mm'));
  const [firstDay, ...laterDays] = getComingDays(now, store);
  const today = firstDay?.isClosed === false ? firstDay : undefined;
  const nextDay = laterDays.find((day) => !day.isClosed);

  const isOpen = !!today && time >= toMinutesOfDay(today.open) && time < toMinutesOfDay(today.close);
  const isBeforeOpening = !!today && time < toMinutesOfDay(today.open);
  const describeNextOpening = () => {
    if (!nextDay) return undefined;
    if (isBeforeOpening) return `Today at ${toAmericanHourClock(today.open)}`;
    const isTomorrow = now.add(1, 'day').format('YYYY-MM-DD') === nextDay.date;
    return `${isTomorrow ? 'Tomorrow' : weekday(nextDay.date)} at ${toAmericanHourClock(nextDay.open)}`;
  };
  return {
    isOpen,
    isClosingSoon: isOpen && time + 30 >= toMinutesOfDay(today.close),
    openUntil: isOpen ? toAmericanHourClock(today.close) : undefined,
    opensAt: describeNextOpening(),
  };
}
