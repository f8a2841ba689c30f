import { render } from '@test/render';
import { act, fireEvent, screen, within } from '@testing-library/react-native';
import type { ReactElement, ReactNode } from 'react';
import { FormProvider, useForm as useLibraryForm } from 'react-hook-form';
import { AccessibilityInfo, type StyleProp, StyleSheet, TextInput, View, type ViewStyle } from 'react-native';
import { AccessibilityService } from '../base/AccessibilityService';
import { palette } from '../base/palette';
import { scale } from '../base/scale';
import { apostropheFormatter } from '../validation/apostropheFormatter';
import { cardNumberFormatter } from '../validation/cardFormatters';
import type { FieldFormatter } from '../validation/FieldFormatter';
import type { FieldValidator } from '../validation/FieldValidator';
import { isRequired, minimumLengthOf, numeric, phoneValidator } from '../validation/formValidators';
import { BoundCheckboxField } from './BoundCheckboxField';
import { BoundPhoneNumberField } from './BoundPhoneNumberField';
import { BoundTextField } from './BoundTextField';
import { CheckboxField } from './CheckboxField';
import { FieldGroup } from './FieldGroup';
import type { FormField } from './FormField';
import { PasswordField } from './PasswordField';
import { PhoneFormatter } from './PhoneFormatter';
import { PhoneNumberField } from './PhoneNumberField';
import { PickerField } from './PickerField';
import { TextField } from './TextField';
import { useForm } from './useForm';

let field: FormField<unknown>;

type OneFieldProps<Value> = {
  value: Value;
  checks?: readonly FieldValidator<Value>[];
  children: (field: FormField<Value>) => ReactElement;
};

function OneField<Value>({ value, checks, children }: OneFieldProps<Value>) {
  const { useField } = useForm({ value });
  const used = useField('value', checks);
  field = used as FormField<unknown>;
  return children(used);
}

const checks = [numeric('code'), minimumLengthOf(3)];
const firstMessage = 'Please enter a valid code.';
const bothMessages = `${firstMessage} Needs to be at least 3 characters.`;

const input = (label: string) => screen.getByLabelText(label);
const visit = (label: string) => {
  fireEvent(input(label), 'focus');
  fireEvent(input(label), 'blur');
};
const expectRedBorder = (label: string, isRed: boolean) =>
  expect(input(label)).toHaveStyle({ borderColor: isRed ? palette.orvaneRed : palette.gray });

describe('TextField', () => {
  it('has a screen reader read its error once when it appears, and with the field from then on', () => {
    jest.spyOn(AccessibilityService, 'getIsScreenReaderEnabled').mockReturnValueOnce(true);
    const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions');
    render(
      <OneField value="" checks={checks}>
        {(code) => <TextField field={code} label="Code" accessibilityHint="On the card" />}
      </OneField>,
    );
    expect(input('Code')).toHaveProp('accessibilityHint', 'On the card');
    visit('Code');
    expect(announce.mock.calls).toEqual([[firstMessage, { queue: true }]]);
    expect(input('Code')).toHaveProp('accessibilityHint', `${firstMessage} On the card`);
  });

  it('gives its label and its error lines that hold the tails of their letters, which Android cuts off', () => {
    render(
      <OneField value="" checks={checks}>
        {(code) => <TextField field={code} label="Country" isRequired />}
      </OneField>,
    );
    visit('Country');
    for (const text of [/^Country/, firstMessage]) {
      const { fontSize, lineHeight } = StyleSheet.flatten(screen.getByText(text).props.style);
      // The typeface is 1.445 times as high as its size, and its tails reach down by 0.24.
      expect(lineHeight / fontSize).toBeGreaterThan(1.18);
    }
  });

  it('has its whole height for one line of enlarged text, which Android would otherwise cut off', () => {
    render(
      <OneField value="">
        {(code) => (
          <>
            <TextField field={code} label="Code" />
            <TextField field={code} label="Story" multiline />
          </>
        )}
      </OneField>,
    );
    expect(input('Code')).toHaveStyle({ height: scale(48), paddingVertical: 0 });
    expect(input('Story')).not.toHaveStyle({ paddingVertical: 0 });
  });

  it('shows the error of an empty field once the user has left it', () => {
    render(
      <OneField value="" checks={checks}>
        {(code) => <TextField field={code} label="Code" clearable />}
      </OneField>,
    );
    expect(screen.queryByText(firstMessage)).toBeNull();
    expectRedBorder('Code', false);
    visit('Code');
    expect(screen.getByText(firstMessage)).toBeVisible();
    expectRedBorder('Code', true);
    expect(screen.queryByTestId('clear_button')).toBeNull();
  });

  it('shows that of a filled one at once, but not while the user types, and offers to empty it', () => {
    const onClear = jest.fn(() => expect(field.value).toBe('ab'));
    render(
      <OneField value="ab" checks={checks}>
        {(code) => <TextField field={code} label="Code" clearable onClear={onClear} showAllErrors />}
      </OneField>,
    );
    expect(screen.getByText(bothMessages)).toBeVisible();
    fireEvent(input('Code'), 'focus');
    expect(screen.queryByText(bothMessages)).toBeNull();
    fireEvent(input('Code'), 'blur');
    fireEvent.press(screen.getByLabelText('Clear Code Input'));
    expect(onClear).toHaveBeenCalledTimes(1);
    expect(field.value).toBe('');
    expect(screen.queryByLabelText('Clear Code Input')).toBeNull();
  });

  it.each([
    [{ showErrorsWhenFocused: true }, true, true],
    [{ isScreenLoading: true }, false, false],
    [{ hideErrorMessage: true, highlightFieldOnExternalError: true }, false, true],
  ])('with %o', (props, showsMessage, isRed) => {
    render(
      <OneField value="ab" checks={checks}>
        {(code) => <TextField field={code} label="Code" {...props} />}
      </OneField>,
    );
    if ('showErrorsWhenFocused' in props) fireEvent(input('Code'), 'focus');
    expect(screen.queryAllByText(firstMessage)).toHaveLength(showsMessage ? 1 : 0);
    expectRedBorder('Code', isRed);
  });

  it('keeps another text than it shows', () => {
    const formatter = {
      internalToVisual: (value: string) => `#${value}`,
      visualToInternal: (text: string) => text.replace('#', ''),
    };
    const onChangeValue = jest.fn();
    render(
      <OneField value="1">
        {(code) => (
          <TextField field={code} label="Code" formatter={formatter} onChangeValue={onChangeValue} />
        )}
      </OneField>,
    );
    fireEvent.changeText(screen.getByDisplayValue('#1'), '#12');
    expect(onChangeValue).toHaveBeenCalledWith('12');
    expect(field.value).toBe('12');
    expect(screen.getByDisplayValue('#12')).toBeVisible();
  });

  it('takes a number in the digits of the keyboard’s language', () => {
    render(
      <OneField value="">
        {(used) => <TextField field={used} label="ZIP" keyboardType="number-pad" />}
      </OneField>,
    );
    fireEvent.changeText(input('ZIP'), '٤٣۲1５');
    expect(field.value).toBe('43215');
  });

  it('takes a number that was copied with blanks', () => {
    render(
      <OneField value="">
        {(code) => <TextField field={code} label="Code" keyboardType="number-pad" />}
      </OneField>,
    );
    fireEvent.changeText(input('Code'), ' 123 456\n');
    expect(field.value).toBe('123456');
  });

  it('grows with several lines instead of scrolling them, which hides it behind the keyboard on iPhones', () => {
    render(
      <OneField value="">
        {(review) => <TextField field={review} label="Review" multiline inputStyles={{ height: 70 }} />}
      </OneField>,
    );
    expect(input('Review')).toHaveProp('scrollEnabled', false);
    expect(input('Review')).toHaveStyle({ minHeight: 70 });
    expect(input('Review')).not.toHaveStyle({ height: 70 });
  });
});

test('PickerField shows its errors at once and can be emptied', () => {
  const required = [isRequired('State')];
  render(
    <OneField value="" checks={required}>
      {(state) => (
        <PickerField
          field={state}
          label="State"
          accessibilityLabel="State"
          options={[{ label: 'Ohio', value: 'OH' }]}
        />
      )}
    </OneField>,
  );
  expect(screen.getByText('State is required')).toBeVisible();
  fireEvent.press(input('State'));
  fireEvent.press(screen.getByRole('radio', { name: 'Ohio' }));
  expect(field.value).toBe('OH');
  expect(screen.queryByText('State is required')).toBeNull();
  fireEvent.press(screen.getByRole('radio', { name: 'State' }));
  expect(field.value).toBe('');
});

test('CheckboxField changes by its box and by its label', () => {
  render(
    <OneField<boolean | undefined> value={undefined}>
      {(news) => <CheckboxField field={news} label="Send me news" />}
    </OneField>,
  );
  expect(screen.getByRole('checkbox', { name: 'Send me news' })).not.toBeChecked();
  fireEvent.press(screen.getByRole('checkbox'));
  expect(field.value).toBe(true);
  fireEvent.press(screen.getByText('Send me news', { includeHiddenElements: true }));
  expect(field.value).toBe(false);
});

const Column = ({ containerStyle }: { containerStyle?: StyleProp<ViewStyle> }) => (
  <View testID="column" style={containerStyle} />
);

test('FieldGroup gives its fields columns and refuses a single one', () => {
  render(
    <FieldGroup>
      <Column containerStyle={{ flex: 1 }} />
      <Column />
      {null}
    </FieldGroup>,
  );
  const [first, second] = screen.getAllByTestId('column');
  expect(first).toHaveStyle({ flex: 1, maxWidth: '32%' });
  expect(second).toHaveStyle({ maxWidth: '32%' });
  expect(() => FieldGroup({ children: <Column /> })).toThrow(
    'FieldGroup must take at least two child components',
  );
});

test('PasswordField masks what is typed and shows which rules it meets', () => {
  render(<OneField value="">{(password) => <PasswordField field={password} label="Password" />}</OneField>);
  const colorOf = (rule: string) => StyleSheet.flatten(screen.getByText(rule).props.style).color;
  expect(screen.queryByText('Use at least 1 number')).toBeNull();
  fireEvent(input('Password'), 'focus');
  expect(colorOf('Use at least 1 number')).toBe(palette.orvaneVoid);
  expect(colorOf("Don't use more than 3 repetitive consecutive symbols")).toBe(palette.orvaneGreen);
  fireEvent.changeText(input('Password'), 'abc');
  fireEvent(input('Password'), 'blur');
  expect(colorOf('Use at least 1 number')).toBe(palette.orvaneRed);
  expect(colorOf('Use at least 1 letter')).toBe(palette.orvaneGreen);

  expect(input('Password')).toHaveProp('secureTextEntry', true);
  // Once the password shows, an iPhone's usual keyboard would write curly quotes.
  expect(input('Password')).toHaveProp('keyboardType', 'ascii-capable');
  fireEvent.press(input('Show Password'));
  expect(screen.getByDisplayValue('abc')).toHaveProp('secureTextEntry', false);
  expect(screen.getByDisplayValue('abc')).toHaveProp('accessibilityLabel', 'a b c');
  // Nor may a session recording hold it.
  within(screen.UNSAFE_getByProps({ mode: 'mask' })).getByDisplayValue('abc');
  fireEvent.press(input('Hide Password'));
  expect(screen.queryByLabelText('a b c')).toBeNull();
});

test.each([
  ['9195550142', '9195550142', '(919) 555-0142'],
  ['19195550142', '9195550142', '(919) 555-0142'],
  ['(919) 555-014', '919555014', '919555014'],
  ['', '', ''],
])('PhoneNumberField keeps "%s" as "%s" and shows "%s"', (typed, stored, shown) => {
  render(
    <OneField value="1">
      {(phone) => <PhoneNumberField field={phone} placeholder="Mobile Number" />}
    </OneField>,
  );
  const phone = screen.getByPlaceholderText('Mobile Number');
  fireEvent.changeText(phone, typed);
  expect(field.value).toBe(stored);
  expect(phone).toHaveDisplayValue(shown);
});

test.each<[string, string, number, string, string, number | undefined, FieldFormatter?]>([
  ['a digit in the middle', '(614) 235-5122', 8, '(614) 25-5122', '614255122', 4],
  ['the digit after the bracket', '(614) 235-5122', 7, '(614) 35-5122', '614355122', 3],
  ['the last digit', '(614) 235-5122', 14, '(614) 235-512', '614235512', 9],
  ['a missing digit', '614255122', 4, '6142355122', '(614) 235-5122', 8],
  // What was typed is as long as what it becomes.
  ['a card digit', '4111 1111 111', 5, '4111 21111 111', '4111 2111 1111', 6, cardNumberFormatter],
  // Each phone leaves the caret behind it.
  ['an apostrophe', 'OBrien', 1, 'O’Brien', "O'Brien", undefined, apostropheFormatter],
])('correcting %s keeps the caret', (_, before, caret, typed, after, place, formatter = PhoneFormatter) => {
  const setSelection = jest.fn();
  Object.assign(TextInput.prototype, { setSelection });
  jest.spyOn(TextInput.prototype, 'isFocused').mockReturnValue(true);
  render(
    <OneField value={before}>
      {(corrected) => <TextField field={corrected} label="Field" formatter={formatter} />}
    </OneField>,
  );
  expect(input('Field')).toHaveDisplayValue(before);
  fireEvent(input('Field'), 'selectionChange', { nativeEvent: { selection: { start: caret, end: caret } } });
  fireEvent.changeText(input('Field'), typed);
  expect(input('Field')).toHaveDisplayValue(after);
  expect(setSelection.mock.calls).toEqual(place ? [[place, place]] : []);
});

function LibraryForm({ children }: { children: ReactNode }) {
  const form = useLibraryForm({
    mode: 'all',
    defaultValues: { phone: '919', photo: { caption: 'ab' }, news: false },
  });
  libraryValues = form.getValues;
  return <FormProvider {...form}>{children}</FormProvider>;
}
let libraryValues: () => unknown;

test('bound fields keep their values in the form around them and show errors after a visit', async () => {
  render(
    <LibraryForm>
      <BoundTextField
        name="photo.caption"
        label="Caption"
        validate={minimumLengthOf(3)}
        error="Too dull"
        showAllErrors
        clearable
      />
      <BoundPhoneNumberField name="phone" label="Phone" isRequired validate={phoneValidator} />
      <BoundCheckboxField name="news" label="Send me news" />
    </LibraryForm>,
  );
  const messages = 'Needs to be at least 3 characters. Too dull';
  await screen.findByText('Caption (optional)');
  expect(screen.queryByText(/Too dull/)).toBeNull();
  await act(async () => visit('Caption'));
  expect(screen.getByText(messages)).toBeVisible();
  await act(async () => fireEvent.press(input('Clear Caption Input')));

  const setSelection = jest.fn();
  Object.assign(TextInput.prototype, { setSelection });
  jest.spyOn(TextInput.prototype, 'isFocused').mockReturnValue(true);
  await act(async () => fireEvent.changeText(input('Phone'), '(919) 555-01'));
  expect(setSelection.mock.calls).toEqual([[8, 8]]);
  expect(screen.queryByText('Please enter a valid phone number.')).toBeNull();
  await act(async () => visit('Phone'));
  expect(screen.getByText('Please enter a valid phone number.')).toBeVisible();

  await act(async () => fireEvent.press(screen.getByRole('checkbox')));
  expect(screen.getByRole('checkbox')).toBeChecked();
  expect(libraryValues()).toEqual({ phone: '91955501', photo: { caption: '' }, news: true });
});
