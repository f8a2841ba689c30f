import { loyaltyScreens } from '@/features/loyalty/screens';
import { createScreenTable } from './createScreenTable';

const forMembers = {
  identityProtected: true,
  getIdentityProtectedOptions: () => ({ velmoraProfileRequired: true }),
};

export const velmoraScreens = createScreenTable({
  VelmoraPrompt: {
    component: loyaltyScreens.VelmoraPrompt,
    keepOnReturn: true,
    identityProtected: true,
    // A swipe would land on the members' screen below, which opens the prompt again.
    screenOptions: { gestureEnabled: false },
  },
  VelmoraForm: { component: loyaltyScreens.VelmoraForm, keepOnReturn: true, identityProtected: true },
  VelmoraVerification: {
    component: loyaltyScreens.VelmoraVerification,
    keepOnReturn: true,
    identityProtected: true,
  },
  VelmoraConfirmation: {
    component: loyaltyScreens.VelmoraConfirmation,
    keepOnReturn: true,
    identityProtected: true,
  },
  // Its barcodes are needed at the register, where a phone often has no network to load them again.
  Velmora: { component: loyaltyScreens.Velmora, keepOnReturn: true, ...forMembers },
  VelmoraCombineBoard: { component: loyaltyScreens.VelmoraCombineBoard, keepOnReturn: true, ...forMembers },
  VelmoraCouponsPicker: { component: loyaltyScreens.VelmoraCouponsPicker, keepOnReturn: true, ...forMembers },
  VelmoraAddReceipt: { component: loyaltyScreens.VelmoraAddReceipt, keepOnReturn: true, ...forMembers },
  VelmoraNotifications: { component: loyaltyScreens.VelmoraNotifications, keepOnReturn: true, ...forMembers },
});
