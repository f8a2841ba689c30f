import dayjs from 'dayjs';
import { scale } from '../base/scale';
import type { DatePickerProps } from './DatePicker';

const toIsoDate = (date?: Date) => date && dayjs(date).format('YYYY-MM-DD');

/** The browser's date input, in place of the phone's picker. */
export function DatePicker({ value, minimumDate, maximumDate, onPick }: DatePickerProps) {
  return (
    <input
      type="date"
      aria-label="Date picker"
      defaultValue={toIsoDate(value)}
      min={toIsoDate(minimumDate)}
      max={toIsoDate(maximumDate)}
      onChange={({ target }) => target.value && target.validity.valid && onPick(dayjs(target.value).toDate())}
      style={{ marginBottom: scale(16), padding: scale(12) }}
    />
  );
}
