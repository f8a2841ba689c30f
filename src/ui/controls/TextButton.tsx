import type { StyleProp, TextStyle } from 'react-native';
import { ScaledText, type ScaledTextProps } from '../base/ScaledText';
import { Touchable, type TouchableProps } from './Touchable';
import { getText } from './viewUtils';

export type TextButtonProps = TouchableProps & {
  textStyle?: StyleProp<TextStyle>;
  textProps?: ScaledTextProps;
};

/** A button whose content is a text, or an element that is rendered unchanged. */
export function TextButton({ children, textStyle, textProps, ...rest }: TextButtonProps) {
  const text = getText(children);
  return (
    <Touchable {...rest} accessibilityRole="button" delayPressIn={0}>
      {text === undefined ? (
        children
      ) : (
        <ScaledText style={textStyle} {...textProps}>
          {text}
        </ScaledText>
      )}
    </Touchable>
  );
}
