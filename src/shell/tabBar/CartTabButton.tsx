import { useContext } from 'react';
import { useSelector } from 'react-redux';
import { NavigationService } from '@/core/navigation/NavigationService';
import { type RouteName, Routes } from '@/core/navigation/Routes';
import { getIsCartLoading, getItemsQuantity } from '@/core/store/cart';
import { countOf } from '@/core/texts/countOf';
import { ActiveCartIcon, InactiveCartIcon } from '@/ui/icons/tabIcons';
import { Badge } from './Badge';
import { TabNavigationButton } from './TabNavigationButton';
import { TabTraysContext } from './TabTraysProvider';
import { trackTabEvent } from './trackTabEvent';

interface Props {
  active: boolean;
  currentScreenName: RouteName;
}

export function CartTabButton({ active, currentScreenName }: Props) {
  const { setActiveTabTray } = useContext(TabTraysContext);
  const isLoading = useSelector(getIsCartLoading);
  const quantity = useSelector(getItemsQuantity);
  const openCart = () => {
    setActiveTabTray(undefined);
    trackTabEvent(currentScreenName, 'nav to cart');
    if (currentScreenName !== 'CartCheckout') NavigationService.navigate(Routes.CartCheckout());
  };
  return (
    <TabNavigationButton
      label="Cart"
      active={active}
      ActiveIcon={ActiveCartIcon}
      InactiveIcon={InactiveCartIcon}
      Badge={
        !isLoading && quantity > 0 ? (
          <Badge accessibilityLabel={`${countOf(quantity, 'item')} in cart`} label={String(quantity)} />
        ) : undefined
      }
      onPress={openCart}
    />
  );
}
