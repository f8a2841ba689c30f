import { logger } from '@/core/api/logger';
import { clockInZone, toMinutesOfDay } from '@/core/time/clockInZone';

/** The hours of the live chat, as set in the flag service. */
export interface LiveChatOperationHours {
  /** An IANA time zone id. */
  timezone: string;
  /** Weekdays count from Sunday, which is 0; the times are "hh:mm". Of two entries for a day the first one counts. */
  operationHours: { weekDayIndex: number; open: string; close: string }[];
}

/** The default until the flag service responds: no chat. */
export const initialLiveChatOperationHoursConfig: LiveChatOperationHours = {
  timezone: 'America/New_York',
  operationHours: [],
};

export function isLiveChatOpen({ timezone, operationHours }: Partial<LiveChatOperationHours>): boolean {
  if (!timezone || !operationHours) return false;
  const now = clockInZone(Date.now(), timezone);
  if (!now) {
    logger.warn('The hours of the live chat name no known time zone', undefined, { timezone });
    return false;
  }
  // The hours are typed by hand into the flag service, and a slip there must not crash the tab bar.
  try {
    const today = operationHours.find(({ weekDayIndex }) => weekDayIndex === now.weekday);
    const minutes = now.hour * 60 + now.minute + now.second / 60;
    return !!today && minutes > toMinutesOfDay(today.open) && minutes < toMinutesOfDay(today.close);
  } catch (error) {
    logger.warn('The hours of the live chat are malformed', error, { operationHours });
    return false;
  }
}
