import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { readBySymbols } from '@/core/texts/accessibilityUtils';
import { phoneOS } from '@/platform/device/phone';
import { generateHitSlop, scale } from '../base/scale';
import { useDelayedRender } from '../base/useDelayedRender';
import { Icon } from '../controls/Icon';
import { IconButton } from '../controls/IconButton';
import { EyeCrossedIcon, EyeIcon } from '../icons/commonIcons';
import { useReveal } from '../screen/useReveal';
import { type PasswordChecks, passwordValidation } from '../validation/formValidators';
import { PasswordRule } from './PasswordRule';
import { TextField, type TextFieldProps } from './TextField';
import { useFollowed } from './useFollowed';

const iconSize = scale(14);
const eyeIconHitSlop = generateHitSlop(scale(5));

/** An iPhone's usual keyboard writes curly quotes and long dashes into a password that shows, and not into a masked one. */
const keyboardType = phoneOS === 'ios' ? 'ascii-capable' : 'default';

const rules: readonly [keyof PasswordChecks, string][] = [
  ['length', 'Use at least 6 characters'],
  ['atLeastOneNumber', 'Use at least 1 number'],
  ['atLeastOneLetter', 'Use at least 1 letter'],
  ['atLeastOneSpecialChar', 'Use at least 1 special character (e.g., !@#$%^)'],
  ['noRepetitiveSymbols', "Don't use more than 3 repetitive consecutive symbols"],
];

interface Props extends TextFieldProps {
  /** Lists the password rules once the user has visited the field. */
  showRules?: boolean;
}

/** A text field for passwords, with a button that shows what was typed. */
export function PasswordField({ field, showRules = true, ...rest }: Props) {
  const { value = '', touched, blurred } = useFollowed(field);
  const [isMasked, setIsMasked] = useState(true);
  const isInputReady = useDelayedRender();
  const checks = passwordValidation(value);
  const block = useRef<View>(null);
  const revealRules = useReveal(block, showRules && !blurred);
  return (
    <View ref={block} style={styles.container}>
      {isInputReady && (
        <TextField
          field={field}
          secureTextEntry={isMasked}
          keyboardType={keyboardType}
          autoCapitalize="none"
          autoComplete="current-password"
          privacy="mask"
          clearable
          // A masked password is not read out either.
          accessibilityLabel={isMasked ? undefined : readBySymbols(value)}
          rightActionComponent={
            <IconButton
              onPress={() => setIsMasked(!isMasked)}
              accessibilityLabel={isMasked ? 'Show Password' : 'Hide Password'}
              importantForAccessibility={value ? 'yes' : 'no'}
              hitSlop={eyeIconHitSlop}
              Icon={<Icon Image={isMasked ? EyeIcon : EyeCrossedIcon} imageSize={iconSize} />}
            />
          }
          {...rest}
        />
      )}
      {showRules && touched && (
        <View onLayout={() => blurred || revealRules()} style={styles.rules}>
          {rules.map(([check, text]) => (
            <PasswordRule key={check} valid={checks[check]} passwordFieldBlurred={blurred}>
              {text}
            </PasswordRule>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  container: { alignSelf: 'stretch' },
  rules: { marginBottom: scale(8) },
});
