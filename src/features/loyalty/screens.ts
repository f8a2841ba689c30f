import { lazyFeature } from '@/core/navigation/lazyFeature';

const loyalty = lazyFeature(() =>
  process.env.EXPO_OS === 'web' ? import('./chunk') : (require('./chunk') as typeof import('./chunk')),
);

export const loyaltyScreens = {
  VelmoraPrompt: loyalty.screen('VelmoraPrompt'),
  VelmoraForm: loyalty.screen('VelmoraForm'),
  VelmoraVerification: loyalty.screen('VelmoraVerification'),
  VelmoraConfirmation: loyalty.screen('VelmoraConfirmation'),
  Velmora: loyalty.screen('VelmoraBoard'),
  VelmoraCombineBoard: loyalty.screen('VelmoraCombineBoard'),
  VelmoraCouponsPicker: loyalty.screen('VelmoraCouponsPicker'),
  VelmoraAddReceipt: loyalty.screen('VelmoraAddReceipt'),
  VelmoraNotifications: loyalty.screen('VelmoraNotifications'),
  CouponsAndDeals: loyalty.screen('CouponsAndDeals'),
  CouponsAndDealsDetails: loyalty.screen('CouponsAndDealsDetails'),
  RebatesAndSweepstakes: loyalty.screen('RebatesAndSweepstakes'),
};
