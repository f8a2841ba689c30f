import type { ReactNode } from 'react';
import { type StyleProp, type TextStyle, View } from 'react-native';
import { ScaledText } from '../base/ScaledText';
import { labelStyles, styles } from './TextFieldStyles';

interface Props {
  children: string;
  style?: StyleProp<TextStyle>;
  isRequired?: boolean;
  /** Follows a label that is not required. */
  optionalMarker?: string;
  icon?: ReactNode;
}

/** The text above a field. Screen readers read it from the field itself. */
export function FieldLabel({ children, style, isRequired = false, optionalMarker, icon }: Props) {
  return (
    <View style={styles.labelRow}>
      <ScaledText
        accessible={false}
        accessibilityLabel={isRequired ? `${children} Required` : undefined}
        style={[labelStyles, style]}
      >
        {children}
        {isRequired ? <ScaledText style={[labelStyles, style, styles.star]}>*</ScaledText> : optionalMarker}
      </ScaledText>
      {icon && <View style={styles.labelIcon}>{icon}</View>}
    </View>
  );
}
