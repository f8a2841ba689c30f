import { scale } from '@/ui/base/scale';
import { ApplePayLogo } from '@/ui/icons/walletMarks';
import { WalletButton, type WalletButtonProps } from './WalletButton';

export const ApplePayButton = (props: WalletButtonProps) => (
  <WalletButton {...props} name="Apple Pay" Logo={ApplePayLogo} borderRadius={scale(6)} />
);
