import { calculateTimeRange, OrderFilter } from './orderPeriods';

it.each<[string, OrderFilter, object | undefined]>([
  ['2024-08-31', OrderFilter.PastHalfYear, { from: '2024-02-29' }],
  ['2024-08-31', OrderFilter.FromHalfToOneYear, { from: '2023-08-31', to: '2024-02-29' }],
  ['2024-03-10', OrderFilter.PastTwoMonths, { from: '2024-01-10' }],
  ['2024-03-10', OrderFilter.FromOneToTwoYears, { from: '2022-03-10', to: '2023-03-10' }],
  ['2024-03-10', OrderFilter.FromTwoToFiveYears, { from: '2019-03-10', to: '2022-03-10' }],
  ['2024-03-10', OrderFilter.AllOrders, undefined],
])('on %s, "%s" means %j', (today, filter, range) => {
  jest.useFakeTimers({ now: new Date(`${today}T12:00`) });
  expect(calculateTimeRange(filter)).toEqual(range);
});
