import { GooglePayLogo } from '@/ui/icons/walletMarks';
import { WalletButton, type WalletButtonProps } from './WalletButton';

export const GooglePayButton = (props: WalletButtonProps) => (
  <WalletButton {...props} name="Google Pay" Logo={GooglePayLogo} borderRadius={props.height / 2} />
);
