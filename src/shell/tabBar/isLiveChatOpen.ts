import dayjs from 'dayjs';
import timezonePlugin from 'dayjs/plugin/timezone';
import utc from 'dayjs/plugin/utc';
import { logger } from '@/core/api/logger';

dayjs.extend(utc);
dayjs.extend(timezonePlugin);

/** When customer support chats, as the flag service tells it. */
export interface LiveChatOperationHours {
  /** Its IANA id. */
  timezone: string;
  /** Weekdays count from Sunday, which is 0; the times are "hh:mm". Of two entries for a day the first one counts. */
  operationHours: { weekDayIndex: number; open: string; close: string }[];
}

/** Holds until the flag service says more: no chat. */
export const initialLiveChatOperationHoursConfig: LiveChatOperationHours = {
  timezone: 'America/New_York',
  operationHours: [],
};

export function isLiveChatOpen({ timezone, operationHours }: Partial<LiveChatOperationHours>): boolean {
  if (!timezone || !operationHours) return false;
  try {
    const now = dayjs().tz(timezone);
    const today = operationHours.find(({ weekDayIndex }) => weekDayIndex === now.day());
    const at = (time: string) => dayjs.tz(`${now.format('YYYY-MM-DD')} ${time}`, timezone);
    return !!today && now.isAfter(at(today.open)) && now.isBefore(at(today.close));
  } catch (error) {
    logger.warn('The hours of the live chat name no known time zone', error, { timezone });
    return false;
  }
}
