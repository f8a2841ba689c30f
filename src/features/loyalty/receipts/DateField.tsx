import dayjs from 'dayjs';
import { useState } from 'react';
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { phoneOS } from '@/platform/device/phone';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { DatePicker } from '@/ui/controls/DatePicker';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { inaccessible } from '@/ui/controls/viewUtils';
import type { TextFieldProps } from '@/ui/forms/TextField';
import { TextField } from '@/ui/forms/TextField';
import { CalendarIcon } from '@/ui/icons/membershipIcons';

interface Props extends TextFieldProps {
  /** The format of the text written into the field. */
  dateFormat: string;
  /** Where the picker starts; today by default. */
  initialDate?: Date;
  /** Called whenever the picker opens, because the screen may have been open since an earlier day. */
  getRange: () => { minimumDate: Date; maximumDate: Date };
}

const iconHitSlop = generateHitSlop(scale(10));

/** A read-only text field that is filled by the phone's date picker. */
export function DateField({ dateFormat, initialDate, getRange, ...textField }: Props) {
  const { field } = textField;
  const [date, setDate] = useState(() => initialDate ?? new Date());
  const [isOpen, setIsOpen] = useState(false);
  const { minimumDate, maximumDate } = getRange();
  const shownDate = new Date(Math.min(Math.max(+date, +minimumDate), +maximumDate));
  const pick = (picked: Date) => {
    setDate(picked);
    field.setValue(dayjs(picked).format(dateFormat));
  };
  const toggle = () => {
    Keyboard.dismiss();
    // The iPhone's spinner reports only changes, so closing it chooses the date that it opened on.
    if (isOpen && phoneOS === 'ios') pick(shownDate);
    setIsOpen(!isOpen);
  };
  return (
    <>
      <View>
        <Pressable {...inaccessible()} tabIndex={-1} onPress={toggle}>
          <View style={styles.untouchable}>
            <TextField {...textField} editable={false} tabIndex={-1} />
          </View>
        </Pressable>
        <IconButton
          accessibilityLabel="Show date/time picker"
          accessibilityHint={field.value || undefined}
          hitSlop={iconHitSlop}
          onPress={toggle}
          style={styles.icon}
          Icon={<Icon Image={CalendarIcon} imageSize={scale(20)} />}
        />
      </View>
      {isOpen && (
        <DatePicker
          value={shownDate}
          minimumDate={minimumDate}
          maximumDate={maximumDate}
          onPick={pick}
          onClose={() => setIsOpen(false)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  untouchable: { pointerEvents: 'none' },
  // Measured from the foot of the field, because the label above it grows with the text size.
  icon: { position: 'absolute', right: scale(16), bottom: scale(16), height: scale(48) },
});
