import { accountScreens as account } from '@/features/account/screens';
import { checkoutScreens } from '@/features/checkout/screens';
import { loyaltyScreens } from '@/features/loyalty/screens';
import { ordersScreens } from '@/features/orders/screens';
import { debugScreens } from '../debug/screens';
import { createScreenTable } from './createScreenTable';

export const accountScreens = createScreenTable({
  AddressBook: {
    component: account.AddressBook,
    identityProtected: true,
    getIdentityProtectedOptions: ({ params }) => ({
      eventAction: params?.eventAction,
      authNavigationType: params?.authNavigationType,
    }),
  },
  AddressForm: { component: account.AddressForm, keepOnReturn: true, identityProtected: true },
  OrderLookup: { component: ordersScreens.OrderLookup, keepOnReturn: true },
  OrderNumberLocation: { component: ordersScreens.OrderNumberLocation },
  LastNameLocation: { component: ordersScreens.LastNameLocation },
  UserOrders: { component: ordersScreens.UserOrders, keepOnReturn: true, identityProtected: true },
  // Its barcode is needed at the pickup counter, where a phone often has no network to load it again.
  OrderDetails: { component: ordersScreens.OrderDetails, keepOnReturn: true },
  CouponsAndDeals: { component: loyaltyScreens.CouponsAndDeals },
  CouponsAndDealsDetails: { component: loyaltyScreens.CouponsAndDealsDetails },
  PurchaseTerms: { component: account.PurchaseTerms },
  CustomerService: { component: account.CustomerService },
  CloseAccount: { component: account.CloseAccount, keepOnReturn: true, identityProtected: true },
  DebugInfo: { component: debugScreens.DebugInfo },
  Info: { component: account.Info },
  ChangePassword: { component: account.ChangePassword, keepOnReturn: true },
  UserProfile: {
    component: account.UserProfile,
    keepOnReturn: true,
    identityProtected: true,
    getIdentityProtectedOptions: ({ params }) => ({ eventAction: params?.eventAction }),
  },
  GiftCardsInfo: { component: checkoutScreens.GiftCardsInfo },
  StoredPayments: {
    component: checkoutScreens.StoredPayments,
    keepOnReturn: true,
    identityProtected: true,
    getIdentityProtectedOptions: ({ params }) => ({ authNavigationType: params?.authNavigationType }),
  },
  DebugDashboard: { component: debugScreens.DebugDashboard },
});
