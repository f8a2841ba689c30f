import { StyleSheet } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { isDebugMode } from '@/core/config/isDebugMode';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import type { AuthNavigationType } from '@/core/navigation/routeParams';
import { FontWeight } from '@/ui/base/fontFaces';
import { ScaledText } from '@/ui/base/ScaledText';
import {
  AddressBookIcon,
  AppInfoIcon,
  CardIcon,
  FontSizeIcon,
  GiftCardIcon,
  LockIcon,
  RedUserIcon,
  RedUserPlusIcon,
  UserIcon,
} from '@/ui/icons/accountIcons';
import type { IconImage } from '@/ui/icons/drawIcon';
import { BookmarkFilledIcon, BookmarkOutlineIcon, OrdersIcon } from '@/ui/icons/shopIcons';
import { DebugIcon } from '@/ui/icons/supportIcons';
import { styles as rowStyles } from '@/ui/modals/TrayMenuItem.styles';
import { AuthRequiredMenuItem } from './AuthRequiredMenuItem';
import { FontSizePicker } from './FontSizePicker';
import type { MenuItem } from './TrayMenu';

interface MenuOptions {
  vehicleLabel: string;
  vehicleIcon: IconImage;
  onVehiclePress: () => void;
  storeLabel: string;
  storeIcon: IconImage;
  onStorePress: () => void;
  enableInAppFontSizeChange: boolean;
}

const link = (element: string, icon: IconImage, target: RouteTarget): MenuItem => ({
  key: element,
  element,
  icon,
  onPress: () => NavigationService.navigate(target),
});

const getSharedItems = (options: MenuOptions): MenuItem[] => [
  ...(options.enableInAppFontSizeChange
    ? [{ key: 'font size', element: <FontSizePicker />, icon: FontSizeIcon }]
    : []),
  {
    key: 'vehicle',
    element: options.vehicleLabel,
    icon: options.vehicleIcon,
    onPress: options.onVehiclePress,
  },
  { key: 'store', element: options.storeLabel, icon: options.storeIcon, onPress: options.onStorePress },
];

const debugItems = isDebugMode ? [link('Debug', DebugIcon, Routes.DebugDashboard())] : [];

const savedForLaterLabel = (count: number) => (
  <ScaledText numberOfLines={1} style={rowStyles.text}>
    {'Saved for Later '}
    <ScaledText style={count > 0 ? rowStyles.bold : [styles.empty, rowStyles.light]}>
      {count > 0 ? `(${count})` : '(Empty)'}
    </ScaledText>
  </ScaledText>
);

/** Returns the profile tray's menu for a registered user. */
export const getRegisteredUserMenuItems = ({
  savedForLaterCount,
  ...options
}: MenuOptions & { savedForLaterCount: number }): MenuItem[] => [
  link('Profile', UserIcon, Routes.UserProfile({ eventAction: 'global navigation' })),
  ...getSharedItems(options),
  {
    key: 'saved for later',
    element: savedForLaterLabel(savedForLaterCount),
    icon: savedForLaterCount > 0 ? BookmarkFilledIcon : BookmarkOutlineIcon,
    disabled: savedForLaterCount === 0,
    onPress: () => {
      AnalyticsService.trackGAEvent({
        category: EventCategory.UserSubMenu,
        action: 'navigate_to_wishlist',
        label: 'saved for later',
      });
      NavigationService.navigate(Routes.SavedForLater());
    },
  },
  link('Address Book', AddressBookIcon, Routes.AddressBook({ eventAction: 'global navigation' })),
  link('Stored Payments', CardIcon, Routes.StoredPayments({ autoScanCard: false })),
  link('Orders', OrdersIcon, Routes.UserOrders()),
  link('Gift Cards', GiftCardIcon, Routes.GiftCardsBalanceCheck()),
  link('Info', AppInfoIcon, Routes.Info()),
  link('Change Password', LockIcon, Routes.ChangePassword()),
  ...debugItems,
];

/** Returns the profile tray's menu for a guest. `onAuthAction` runs before sign-in or sign-up opens. */
export function getGuestUserMenuItems({
  onAuthAction,
  ...options
}: MenuOptions & { onAuthAction: () => void }): MenuItem[] {
  const gated = (
    label: string,
    icon: IconImage,
    getTarget: (signUp: { authNavigationType?: AuthNavigationType }) => RouteTarget,
    element: React.ReactNode = label,
  ): MenuItem => {
    const open = (target: RouteTarget) => () => {
      onAuthAction();
      NavigationService.navigate(target);
    };
    return {
      key: label,
      icon,
      element: (
        <AuthRequiredMenuItem
          onSignIn={open(getTarget({}))}
          onSignUp={open(getTarget({ authNavigationType: 'sign-up' }))}
        >
          {element}
        </AuthRequiredMenuItem>
      ),
    };
  };
  return [
    link('Sign In', RedUserIcon, Routes.Login({})),
    link('Sign Up', RedUserPlusIcon, Routes.SignUp()),
    ...getSharedItems(options),
    gated('Saved for Later', BookmarkOutlineIcon, Routes.SavedForLater, savedForLaterLabel(0)),
    gated('Address Book', AddressBookIcon, (signUp) =>
      Routes.AddressBook({ eventAction: 'global navigation', ...signUp }),
    ),
    gated('Stored Payments', CardIcon, (signUp) => Routes.StoredPayments({ autoScanCard: false, ...signUp })),
    link('Order Look Up', OrdersIcon, Routes.OrderLookup()),
    link('Gift Cards', GiftCardIcon, Routes.GiftCardsBalanceCheck()),
    link('Info', AppInfoIcon, Routes.Info()),
    ...debugItems,
  ];
}

const styles = StyleSheet.create({ empty: { fontWeight: FontWeight.Demi } });
