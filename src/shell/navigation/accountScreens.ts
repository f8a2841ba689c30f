import { accountScreens as account } from '@/features/account/screens';
import { checkoutScreens } from '@/features/checkout/screens';
import { loyaltyScreens } from '@/features/loyalty/screens';
import { ordersScreens } from '@/features/orders/screens';
import { debugScreens } from '../debug/screens';
import { createScreenTable } from './createScreenTable';

export const accountScreens = createScreenTable({
  AddressBook: {
    component: account.AddressBook,
    reopenOnReturn: true,
    identityProtected: true,
    getIdentityProtectedOptions: ({ params }) => ({
      eventAction: params?.eventAction,
      authNavigationType: params?.authNavigationType,
    }),
  },
  AddressForm: { component: account.AddressForm, identityProtected: true },
  OrderLookup: { component: ordersScreens.OrderLookup },
  OrderNumberLocation: { component: ordersScreens.OrderNumberLocation, reopenOnReturn: true },
  LastNameLocation: { component: ordersScreens.LastNameLocation, reopenOnReturn: true },
  UserOrders: { component: ordersScreens.UserOrders, identityProtected: true },
  // It stays on return: its barcode is needed at the pickup counter, where a phone often has no network to load it again.
  OrderDetails: { component: ordersScreens.OrderDetails },
  CouponsAndDeals: { component: loyaltyScreens.CouponsAndDeals, reopenOnReturn: true },
  CouponsAndDealsDetails: { component: loyaltyScreens.CouponsAndDealsDetails, reopenOnReturn: true },
  PurchaseTerms: { component: account.PurchaseTerms, reopenOnReturn: true },
  CustomerService: { component: account.CustomerService, reopenOnReturn: true },
  CloseAccount: { component: account.CloseAccount, identityProtected: true },
  DebugInfo: { component: debugScreens.DebugInfo, reopenOnReturn: true },
  Info: { component: account.Info, reopenOnReturn: true },
  ChangePassword: { component: account.ChangePassword },
  UserProfile: {
    component: account.UserProfile,
    identityProtected: true,
    getIdentityProtectedOptions: ({ params }) => ({ eventAction: params?.eventAction }),
  },
  GiftCardsInfo: { component: checkoutScreens.GiftCardsInfo, reopenOnReturn: true },
  StoredPayments: {
    component: checkoutScreens.StoredPayments,
    identityProtected: true,
    getIdentityProtectedOptions: ({ params }) => ({ authNavigationType: params?.authNavigationType }),
  },
  DebugDashboard: { component: debugScreens.DebugDashboard, reopenOnReturn: true },
});
