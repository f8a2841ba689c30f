import { StyleSheet } from 'react-native';
import { TextButton, type TextButtonProps } from './TextButton';

/** A text button whose content is centred, whatever style it is given. */
export function CenteredButton({ style, ...rest }: TextButtonProps) {
  return <TextButton {...rest} style={[style, styles.centered]} />;
}

const styles = StyleSheet.create({ centered: { alignItems: 'center', justifyContent: 'center' } });
