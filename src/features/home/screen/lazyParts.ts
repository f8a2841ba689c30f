import { memo } from 'react';
import { lazyFeature } from '@/core/navigation/lazyFeature';

// The parts that the home screen's first frame doesn't need. Render none of them before that frame is
// painted.
const parts = lazyFeature(() =>
  process.env.EXPO_OS === 'web' ? import('../chunk') : (require('../chunk') as typeof import('../chunk')),
);

export const HomePromoBanner = memo(parts.screen('HomePromoBanner'));
export const OrdersTracking = memo(parts.screen('OrdersTracking'));
export const LowerSections = memo(parts.screen('LowerSections'));
export const VehicleTray = parts.screen('VehicleTray');
export const StoreTray = parts.screen('StoreTray');
export const CameraScanTray = parts.screen('CameraScanTray');
export const PushNotificationsPermissionsModal = parts.screen('PushNotificationsPermissionsModal');
