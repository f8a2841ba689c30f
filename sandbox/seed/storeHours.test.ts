import type { Store } from '@client/contract/vehicles/store';
import { readStore, stores } from './stores';

/** Returns the state that shoppers see: a store is closing soon in its last half hour. */
function stateOf({ hoursByDate: [today], timezone }: Store, time: number) {
  if (!today || today.isClosed) return 'closed all day';
  const minutes = (clock: string) => Number(clock.slice(0, 2)) * 60 + Number(clock.slice(3));
  const options = { timeZone: timezone, timeStyle: 'short', hourCycle: 'h23' } as const;
  const now = minutes(new Date(time).toLocaleTimeString('en-GB', options));
  const close = minutes(today.close);
  if (now < minutes(today.open) || now >= close) return 'closed';
  return now >= close - 30 ? 'closing soon' : 'open';
}

test('at any time there are stores in every state', () => {
  const special = stores().filter(({ hoursPattern }) => !['usual', 'workshop'].includes(hoursPattern));
  // Up to the last minute of the day, after which no store can close.
  for (let minute = 4; minute < 24 * 60; minute += 5) {
    const time = Date.parse('2026-07-01T00:00:00Z') + minute * 60_000;
    const states = special.map((store) => stateOf(readStore(store, time), time));
    expect(states).toEqual(expect.arrayContaining(['open', 'closing soon', 'closed', 'closed all day']));
  }
});
