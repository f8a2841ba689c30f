import { lazyFeature } from '@/core/navigation/lazyFeature';

const search = lazyFeature(() =>
  process.env.EXPO_OS === 'web' ? import('./chunk') : (require('./chunk') as typeof import('./chunk')),
);

export const searchScreens = {
  Search: search.screen('SearchContainer'),
  Scanner: search.screen('Scanner'),
  ProductBarcodeScanner: search.screen('ProductBarcodeScanner'),
};
