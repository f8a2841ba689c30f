import dayjs from 'dayjs';
import {
  dateAfterValidator,
  dateBeforeValidator,
  dateValidator,
  isRequired,
  numeric,
  priceValidator,
} from '@/ui/validation/formValidators';

export const dateFormat = 'MM/DD/YYYY';

const MIN_AGE_DAYS = 3;
const MAX_AGE_DAYS = 45;

/** The purchase dates that can be claimed today, both included. */
export function getClaimWindow() {
  const daysAgo = (days: number) => dayjs().subtract(days, 'day').startOf('day').toDate();
  return { minimumDate: daysAgo(MAX_AGE_DAYS), maximumDate: daysAgo(MIN_AGE_DAYS) };
}

export const validators = {
  date: [
    isRequired('Date'),
    dateValidator('Date', dateFormat),
    // The window is looked up at each check, because the app may have been open since an earlier day.
    (date?: string) =>
      dateBeforeValidator(
        `Must be ${MIN_AGE_DAYS} days or more after purchase date`,
        dateFormat,
        getClaimWindow().maximumDate,
      )(date),
    (date?: string) =>
      dateAfterValidator(
        `Must be within the last ${MAX_AGE_DAYS} days`,
        dateFormat,
        getClaimWindow().minimumDate,
      )(date),
  ],
  confirmationNumber: [isRequired('Confirmation Number')],
  orderSubtotal: [isRequired('Order Sub-Total'), priceValidator('Order Sub-Total')],
  storeNumber: [isRequired('Store Number'), numeric('Store Number')],
  transactionNumber: [
    isRequired('Transaction Number/Invoice Number'),
    numeric('Transaction Number/Invoice Number'),
  ],
};
