import { lazyFeature } from '@/core/navigation/lazyFeature';

const stores = lazyFeature(() =>
  process.env.EXPO_OS === 'web' ? import('./chunk') : (require('./chunk') as typeof import('./chunk')),
);

export const storesScreens = {
  StoreDetails: stores.screen('StoreDetailsContainer'),
  StoreLocator: stores.screen('StoreLocatorContainer'),
};
