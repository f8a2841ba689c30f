/*
 * Gives ActionButton a bordered look; the caller's containerStyle is split off and placed last, so
 * it can override single properties while other props pass through.
 */
import { StyleSheet } from 'react-native';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { ActionButton, type ActionButtonProps } from '@/ui/controls/ActionButton';

/** The button that closes a content block. */
export const OutlinedButton = ({ containerStyle, ...props }: ActionButtonProps) => (
  <ActionButton {...props} containerStyle={[styles.button, containerStyle]} />
);

const styles = StyleSheet.create({
  button: {
    alignSelf: 'center',
    marginTop: scale(4),
    borderWidth: scale(2),
    borderColor: palette.orvaneVoid,
    borderRadius: scale(4),
    backgroundColor: palette.pure,
  },
});
