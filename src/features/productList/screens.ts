import { lazyFeature } from '@/core/navigation/lazyFeature';

const productList = lazyFeature(() =>
  process.env.EXPO_OS === 'web' ? import('./chunk') : (require('./chunk') as typeof import('./chunk')),
);

export const productListScreens = {
  ProductCategories: productList.screen('ProductCategories'),
  Products: productList.screen('ProductListScreen'),
  Refinement: productList.screen('RefinementContainer'),
};
