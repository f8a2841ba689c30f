import { lazyFeature } from '@/core/navigation/lazyFeature';

const orders = lazyFeature(() =>
  process.env.EXPO_OS === 'web' ? import('./chunk') : (require('./chunk') as typeof import('./chunk')),
);

export const ordersScreens = {
  OrderLookup: orders.screen('OrderLookup'),
  OrderNumberLocation: orders.screen('OrderNumberLocation'),
  LastNameLocation: orders.screen('LastNameLocation'),
  UserOrders: orders.screen('UserOrders'),
  OrderDetails: orders.screen('OrderDetails'),
  OrderConfirmation: orders.screen('OrderConfirmationContainer'),
  CustomerSurvey: orders.screen('CustomerSurveyContainer'),
};
