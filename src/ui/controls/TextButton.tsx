import type { StyleProp, TextStyle } from 'react-native';
import { ScaledText, type ScaledTextProps } from '../base/ScaledText';
import { Touchable, type TouchableProps } from './Touchable';
import { getText } from './viewUtils';

export type TextButtonProps = TouchableProps & {
  textStyle?: StyleProp<TextStyle>;
  textProps?: ScaledTextProps;
};

/** Anything that acts as a button: a text, or an element that is drawn as it is. */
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
