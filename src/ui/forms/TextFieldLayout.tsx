import { type ComponentRef, type ReactNode, useRef } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { AccessibilityService } from '../base/AccessibilityService';
import { ScaledText } from '../base/ScaledText';
import type { FieldFormatter } from '../validation/FieldFormatter';
import { ClearInputButton } from './ClearInputButton';
import { FieldErrorMessage, getShownError } from './FieldErrorMessage';
import { FieldLabel } from './FieldLabel';
import { SimpleInput, type SimpleInputProps } from './SimpleInput';
import { styles } from './TextFieldStyles';
import { useFieldError } from './useFieldError';

/** What the screens decide about a text field; all else reaches the input and wins over what the field sets there. */
export type TextFieldLook = Omit<
  SimpleInputProps,
  'ref' | 'value' | 'onChangeText' | 'focused' | 'onFocus' | 'onBlur' | 'style' | 'rightActionComponent'
> & {
  /** Above the input, and its spoken name. */
  label?: string;
  labelStyles?: StyleProp<TextStyle>;
  labelIcon?: ReactNode;
  isRequired?: boolean;
  /** Under the input. */
  helperText?: string;
  /** Inside the input at its left. Presses go through it. */
  icon?: ReactNode;
  /** Of the input while it has an icon: makes room for it. */
  iconIntersection?: StyleProp<TextStyle>;
  inputStyles?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  noMarginBottom?: boolean;
  onFocus?: () => void;
  onBlur?: () => void;
  /** Takes the place of `onChangeText`: called with each new stored value, before it is stored. */
  onChangeValue?: (value: string) => void;
  /** Offers a button that empties the field while it shows an error. */
  clearable?: boolean;
  /** Called before the button empties the field. */
  onClear?: () => void;
  /** The screen shows an error of this field elsewhere: the button is there too. */
  hasExternalError?: boolean;
  showAllErrors?: boolean;
  formatter?: FieldFormatter;
  rightActionComponent?: ReactNode;
};

type TextFieldLayoutProps = TextFieldLook & {
  value: string | undefined;
  setValue: (value: string) => void;
  errors: readonly string[];
  showErrors: boolean;
  /** Red border. */
  isInvalid: boolean;
  focused: boolean;
  optionalMarker?: string;
};

/** A text field as it looks, whatever keeps its value. */
export function TextFieldLayout({
  value = '',
  setValue,
  errors,
  showErrors,
  isInvalid,
  label,
  accessibilityLabel,
  accessibilityHint,
  labelStyles,
  labelIcon,
  isRequired = false,
  optionalMarker,
  helperText,
  icon,
  iconIntersection = styles.iconIntersection,
  inputStyles,
  containerStyle,
  noMarginBottom = false,
  onBlur,
  onChangeValue,
  clearable = false,
  onClear,
  hasExternalError = false,
  showAllErrors,
  formatter,
  rightActionComponent,
  rightActionComponentStyle,
  ...rest
}: TextFieldLayoutProps) {
  const errorMessage = useRef<ComponentRef<typeof FieldErrorMessage>>(null);
  const error = getShownError({ errors, showErrors, showAllErrors });
  const { errorId, fieldProps } = useFieldError(error, accessibilityHint);
  return (
    <View style={[!noMarginBottom && styles.marginBottom, containerStyle]}>
      {label && (
        <FieldLabel
          style={labelStyles}
          isRequired={isRequired}
          optionalMarker={optionalMarker}
          icon={labelIcon}
        >
          {label}
        </FieldLabel>
      )}
      <View
        role={accessibilityLabel ? 'group' : undefined}
        accessibilityLabel={accessibilityLabel}
        style={[styles.inputRow, !noMarginBottom && styles.marginBottom]}
      >
        <SimpleInput
          autoCorrect={false}
          accessibilityLabel={accessibilityLabel || label}
          aria-required={isRequired}
          {...fieldProps}
          {...rest}
          value={formatter ? formatter.internalToVisual(value) : value}
          onChangeText={(text) => {
            const stored = formatter ? formatter.visualToInternal(text) : text;
            onChangeValue?.(stored);
            setValue(stored);
          }}
          onBlur={() => {
            AccessibilityService.focusScreenReader(errorMessage);
            onBlur?.();
          }}
          inputStyles={[
            styles.input,
            rest.disabled && styles.disabled,
            clearable && styles.besideClearButton,
            !!rightActionComponent && styles.besideRightAction,
            !!icon && iconIntersection,
            inputStyles,
            isInvalid && styles.invalid,
          ]}
        />
        {icon && <View style={styles.icon}>{icon}</View>}
        {rightActionComponent && (
          <View style={[styles.rightAction, rightActionComponentStyle]}>{rightActionComponent}</View>
        )}
        {clearable && (showErrors || hasExternalError) && (
          <ClearInputButton
            value={value}
            setValue={setValue}
            onClear={onClear}
            accessibilityLabel={label ? `Clear ${label} Input` : 'Clear Input'}
            style={styles.clearButton}
          />
        )}
      </View>
      {helperText && <ScaledText style={styles.helperText}>{helperText}</ScaledText>}
      <FieldErrorMessage
        ref={errorMessage}
        id={errorId}
        errors={errors}
        showErrors={showErrors}
        showAllErrors={showAllErrors}
      />
    </View>
  );
}
