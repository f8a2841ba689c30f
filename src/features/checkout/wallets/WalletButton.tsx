import { StyleSheet } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { Touchable } from '@/ui/controls/Touchable';
import type { IconImage } from '@/ui/icons/drawIcon';
import { walletStyles } from './walletStyles';

export type WalletButtonProps = { onPress: () => void; height: number; width: number; disabled?: boolean };

/** Takes the place of a wallet's own button, which comes with its native module and so is not part of this build. */
export function WalletButton({
  name,
  Logo,
  onPress,
  disabled = false,
  ...shape
}: WalletButtonProps & { name: string; Logo: IconImage; borderRadius: number }) {
  return (
    <Touchable
      accessibilityLabel={`Buy with ${name}`}
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, shape, disabled && walletStyles.disabled]}
    >
      <ScaledText maxFontSizeScaleFactor={1} style={styles.text}>
        Buy with
      </ScaledText>
      <Icon Image={Logo} imageWidth={scale(57)} imageHeight={scale(24)} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scale(4),
    backgroundColor: palette.black,
  },
  text: { ...typography.subtitle, color: palette.pure },
});
