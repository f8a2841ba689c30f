import { loggedMessages } from '@test/log';
import { isLiveChatOpen } from './isLiveChatOpen';

const monday = { weekDayIndex: 1, open: '08:00', close: '20:00' };

// In December New York is five hours behind.
it.each([
  ['just before it opens', '2026-12-28T12:59:59Z', [monday], false],
  ['as it opens', '2026-12-28T13:00:00Z', [monday], false],
  ['in its first second', '2026-12-28T13:00:01Z', [monday], true],
  ['in its last minute, which is Tuesday in London', '2026-12-29T00:59:00Z', [monday], true],
  ['as it closes', '2026-12-29T01:00:00Z', [monday], false],
  ['on a day without hours', '2026-12-29T15:00:00Z', [monday], false],
  ['past midnight', '2026-12-28T15:00:00Z', [{ ...monday, close: '02:00' }], false],
  ['by a second entry for the day', '2026-12-28T15:00:00Z', [{ ...monday, close: '09:00' }, monday], false],
])('%s', (_, now, operationHours, expected) => {
  jest.useFakeTimers({ now: new Date(now) });
  expect(isLiveChatOpen({ timezone: 'America/New_York', operationHours })).toBe(expected);
});

it('stays closed when the setting makes no sense', () => {
  expect(isLiveChatOpen({ operationHours: [monday] })).toBe(false);
  expect(isLiveChatOpen({ timezone: 'America/New_York' })).toBe(false);
  expect(loggedMessages('warn')).toEqual([]);
  expect(isLiveChatOpen({ timezone: 'Atlantis', operationHours: [monday] })).toBe(false);
  expect(loggedMessages('warn')).toHaveLength(1);
  expect(isLiveChatOpen(JSON.parse('{ "timezone": "UTC", "operationHours": {} }'))).toBe(false);
  expect(loggedMessages('warn')).toHaveLength(2);
});
