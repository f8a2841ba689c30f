import { type GestureResponderEvent, Platform, StyleSheet } from 'react-native';
import { palette } from './palette';
import { ScaledText, type ScaledTextProps } from './ScaledText';
import { useAppActions } from './useAppActions';

interface Props extends ScaledTextProps {
  /** A URL on the retailer's website, with or without the host. */
  href?: string;
  underlined?: boolean;
}

/** A text link that opens the URL's screen, or the browser if the app has none for it. */
export function Link({ href, underlined, style, onPress, ...rest }: Props) {
  const { createAndExecuteAppAction } = useAppActions();
  const follow = (event: GestureResponderEvent) => {
    // A browser would navigate away from the app.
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
