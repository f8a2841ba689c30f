import dayjs, { type Dayjs } from 'dayjs';
import utc from 'dayjs/plugin/utc';

/** What clock and calendar show in a time zone. It is not an instant, so it can't be compared with one. */
export interface ZoneClock {
  /** 0 is Sunday. */
  weekday: number;
  hour: number;
  minute: number;
  second: number;
  /** Takes dayjs's tokens for date and time of day, such as "M/D/YYYY" or "h:mm a", but none for offsets or timestamps. */
  format(pattern: string): string;
}

// Creating a formatter is slow on phones. Null marks a zone that the phone doesn't know.
const formatters = new Map<string, Intl.DateTimeFormat | null>();

/**
 * Reads an instant in an IANA time zone. Returns undefined if either is missing or invalid.
 *
 * It replaces dayjs's timezone plugin, which relies on parsing a date text that Hermes rejects.
 */
export function clockInZone(
  instant: Dayjs | Date | string | number | undefined,
  timeZone: string | undefined,
): ZoneClock | undefined {
  const time = dayjs(instant ?? null);
  if (!time.isValid() || !timeZone) return undefined;
  const digits = getFormatter(timeZone)?.format(time.valueOf()).match(/\d+/g);
  if (!digits) return undefined;

  const [month = 0, day = 0, year = 0, hour = 0, minute = 0, second = 0] = digits.map(Number);
  dayjs.extend(utc);
  // Held as UTC, because the phone's own zone skips an hour each spring.
  const clock = dayjs.utc(Date.UTC(year, month - 1, day, hour, minute, second));
  return { weekday: clock.day(), hour, minute, second, format: (pattern) => clock.format(pattern) };
}

/** Converts a 24-hour time such as "07:30" to minutes since midnight. */
export function toMinutesOfDay(time: string): number {
  const [hour = 0, minute = 0] = time.split(':').map(Number);
  return hour * 60 + minute;
}

function getFormatter(timeZone: string): Intl.DateTimeFormat | null | undefined {
  if (!formatters.has(timeZone)) formatters.set(timeZone, createFormatter(timeZone));
  return formatters.get(timeZone);
}

function createFormatter(timeZone: string): Intl.DateTimeFormat | null {
  try {
    return new Intl.DateTimeFormat('en-US', {
      timeZone,
      hourCycle: 'h23',
      year: 'numeric',
      month: '2-digit',
      day: '2-digit',
      hour: '2-digit',
      minute: '2-digit',
      second: '2-digit',
    });
  } catch {
    // Only the zone can be at fault.
    return null;
  }
}
