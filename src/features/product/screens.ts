import { lazyFeature } from '@/core/navigation/lazyFeature';

const product = lazyFeature(() =>
  process.env.EXPO_OS === 'web' ? import('./chunk') : (require('./chunk') as typeof import('./chunk')),
);

export const productScreens = {
  ProductDetails: product.screen('ProductDetailsContainer'),
  ProductGallery: product.screen('ProductGallery'),
  CoreChargeInfo: product.screen('CoreChargeInfo'),
};
