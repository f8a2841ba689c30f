import type { StyleProp, ViewStyle } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { scale } from '@/ui/base/scale';
import { Icon } from '@/ui/controls/Icon';
import { HomeDisabledIcon, HomeIcon } from '@/ui/icons/checkoutFormIcons';
import { CheckoutAddButton } from './CheckoutAddButton';

const homeIconWidth = scale(18);
const homeIconHeight = scale(20);

interface Props {
  disabled?: boolean;
  sddZip?: string;
  hasShadow?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The button that opens the form for a new shipping address. */
export function CheckoutAddressAddButton({ sddZip, ...button }: Props) {
  const Image = button.disabled ? HomeDisabledIcon : HomeIcon;
  return (
    <CheckoutAddButton
      {...button}
      label="Add New Address"
      Icon={<Icon Image={Image} imageWidth={homeIconWidth} imageHeight={homeIconHeight} />}
      onPress={() => NavigationService.navigate(Routes.CheckoutAddressForm({ sddZip }))}
    />
  );
}
