import { loyaltyScreens } from '@/features/loyalty/screens';
import { createScreenTable } from './createScreenTable';

const forMembers = {
  identityProtected: true,
  getIdentityProtectedOptions: () => ({ velmoraProfileRequired: true }),
};

export const velmoraScreens = createScreenTable({
  VelmoraPrompt: {
    component: loyaltyScreens.VelmoraPrompt,
    identityProtected: true,
    // A swipe would land on the members' screen below, which opens the prompt again.
    screenOptions: { gestureEnabled: false },
  },
  VelmoraForm: { component: loyaltyScreens.VelmoraForm, identityProtected: true },
  VelmoraVerification: { component: loyaltyScreens.VelmoraVerification, identityProtected: true },
  VelmoraConfirmation: { component: loyaltyScreens.VelmoraConfirmation, identityProtected: true },
  // It stays on return: its barcodes are needed at the register, where a phone often has no network to load them again.
  Velmora: { component: loyaltyScreens.Velmora, ...forMembers },
  VelmoraCombineBoard: { component: loyaltyScreens.VelmoraCombineBoard, ...forMembers },
  VelmoraCouponsPicker: { component: loyaltyScreens.VelmoraCouponsPicker, ...forMembers },
  VelmoraAddReceipt: { component: loyaltyScreens.VelmoraAddReceipt, ...forMembers },
  VelmoraNotifications: { component: loyaltyScreens.VelmoraNotifications, ...forMembers },
});
