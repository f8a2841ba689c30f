import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { Touchable, type TouchableProps } from './Touchable';

interface Props extends Omit<TouchableProps, 'children'> {
  /** Usually an `Icon`. */
  Icon: ReactElement;
}

export function IconButton({ Icon, style, ...rest }: Props) {
  return (
    <Touchable delayPressIn={0} {...rest} style={[styles.button, style]}>
      {Icon}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center' },
});
