export { CameraScanTray } from '@/features/search/scanner/CameraScanTray';
export { StoreTray } from '@/features/stores/locator/StoreTray';
export { OrdersTracking } from './orderTracking/OrdersTracking';
export { HomePromoBanner } from './promotions/HomePromoBanner';
export { LowerSections } from './screen/LowerSections';
export { PushNotificationsPermissionsModal } from './screen/PushNotificationsPermissionsModal';
export { VehicleTray } from './vehicleAndStore/VehicleTray';
