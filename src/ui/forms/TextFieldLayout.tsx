import { type ComponentRef, type ReactNode, useRef } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { AccessibilityService } from '../base/AccessibilityService';
import { ScaledText } from '../base/ScaledText';
import type { FieldFormatter } from '../validation/FieldFormatter';
import { ClearInputButton } from './ClearInputButton';
import { FieldErrorMessage, getShownError } from './FieldErrorMessage';
import { FieldLabel } from './FieldLabel';
import { FormattedInput } from './FormattedInput';
import { SimpleInput, type SimpleInputProps } from './SimpleInput';
import { styles } from './TextFieldStyles';
import { useFieldError } from './useFieldError';

/** The props that screens set on a text field. Any others go to the input and override the field's own. */
export type TextFieldLook = Omit<
  SimpleInputProps,
  'ref' | 'value' | 'onChangeText' | 'focused' | 'onFocus' | 'onBlur' | 'style' | 'rightActionComponent'
> & {
  /** Shown above the input, and used as its accessibility label. */
  label?: string;
  labelStyles?: StyleProp<TextStyle>;
  labelIcon?: ReactNode;
  isRequired?: boolean;
  /** Under the input. */
  helperText?: string;
  /** Inside the input at its left. Presses go through it. */
  icon?: ReactNode;
  /** The input's style while it has an icon, to make room for it. */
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
  /** The screen shows this field's error elsewhere; the clear button appears for that too. */
  hasExternalError?: boolean;
  showAllErrors?: boolean;
  formatter?: FieldFormatter;
  rightActionComponent?: ReactNode;
};

interface Props extends TextFieldLook {
  value: string | undefined;
  setValue: (value: string) => void;
  errors: readonly string[];
  showErrors: boolean;
  /** Red border. */
  isInvalid: boolean;
  focused: boolean;
  optionalMarker?: string;
}

/** A text field's appearance, independent of where its value is stored. */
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
}: Props) {
  const Input = formatter ? FormattedInput : SimpleInput;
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
        <Input
          autoCorrect={false}
          accessibilityLabel={accessibilityLabel || label}
          aria-required={isRequired}
          {...fieldProps}
          {...rest}
          value={formatter ? formatter.internalToVisual(value) : value}
          onChangeText={(entered) => {
            // A number pad has no blank, but what is pasted often does, and no check would say that it's too much.
            const text = rest.keyboardType === 'number-pad' ? entered.replace(/\s/g, '') : entered;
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
