import { type GestureResponderEvent, Platform, StyleSheet } from 'react-native';
import { palette } from './palette';
import { ScaledText, type ScaledTextProps } from './ScaledText';
import { useAppActions } from './useAppActions';

type LinkProps = ScaledTextProps & {
  /** A web address of the retailer, with or without its host. */
  href?: string;
  underlined?: boolean;
};

/** A text that opens the screen of a web address, or the browser when the app has none for it. */
export function Link({ href, underlined, style, onPress, ...rest }: LinkProps) {
  const { createAndExecuteAppAction } = useAppActions();
  const follow = (event: GestureResponderEvent) => {
    // A browser would load the address in place of the app.
    if (Platform.OS === 'web') event.preventDefault();
    createAndExecuteAppAction(href);
    onPress?.(event);
  };
  return (
    <ScaledText
      {...rest}
      {...(Platform.OS === 'web' && { href })}
      accessibilityRole="link"
      onPress={follow}
      style={[style, underlined && styles.link]}
    />
  );
}

const styles = StyleSheet.create({ link: { color: palette.lightBlue, textDecorationLine: 'underline' } });
