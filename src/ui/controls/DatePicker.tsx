import DateTimePicker from '@react-native-community/datetimepicker';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { phoneOS } from '@/platform/device/phone';
import { palette } from '../base/palette';

export type DatePickerProps = {
  value: Date;
  minimumDate?: Date;
  maximumDate?: Date;
  onPick: (date: Date) => void;
  /** Android's dialog has closed, with or without a pick. The iPhone's spinner stays until it is unmounted. */
  onClose: () => void;
};

/** The phone's date picker, open for as long as it is mounted. */
export function DatePicker({ onPick, onClose, ...dates }: DatePickerProps) {
  // On Android a new callback opens the dialog again.
  const pick = useStableCallback((_event: unknown, date: Date) => {
    if (phoneOS === 'android') onClose();
    onPick(date);
  });
  const dismiss = useStableCallback(onClose);
  return phoneOS === 'android' ? (
    <DateTimePicker {...dates} mode="date" display="calendar" onValueChange={pick} onDismiss={dismiss} />
  ) : (
    <DateTimePicker
      {...dates}
      mode="date"
      display="spinner"
      themeVariant="light"
      textColor={palette.orvaneVoid}
      onValueChange={pick}
    />
  );
}
