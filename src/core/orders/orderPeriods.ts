import dayjs from 'dayjs';

/** The periods that the order history can be limited to. */
export enum OrderFilter {
  PastTwoMonths = 'past_2_months',
  PastHalfYear = 'past_6_months',
  FromHalfToOneYear = '6_months_to_1_year',
  FromOneToTwoYears = '1_year_to_2_years',
  FromTwoToFiveYears = '2_years_to_5_years',
  AllOrders = 'all_orders',
}

/** Start and end of each period, in months before today. */
const periods: Partial<Record<OrderFilter, [from: number, to?: number]>> = {
  [OrderFilter.PastTwoMonths]: [2],
  [OrderFilter.PastHalfYear]: [6],
  [OrderFilter.FromHalfToOneYear]: [12, 6],
  [OrderFilter.FromOneToTwoYears]: [24, 12],
  [OrderFilter.FromTwoToFiveYears]: [60, 24],
};

/**
 * Returns the period as dates like "2024-02-29", or undefined for all orders. No end date means until now.
 */
export function calculateTimeRange(filter: OrderFilter): { from: string; to?: string } | undefined {
  const period = periods[filter];
  if (!period) return undefined;
  const today = dayjs();
  const [from, to] = period.map((months = 0) => today.subtract(months, 'month').format('YYYY-MM-DD'));
  return { from: from as string, ...(to && { to }) };
}
