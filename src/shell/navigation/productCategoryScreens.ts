import { productListScreens } from '@/features/productList/screens';
import { createScreenTable } from './createScreenTable';

export const productCategoryScreens = createScreenTable({
  ProductCategories: { component: productListScreens.ProductCategories, reopenOnReturn: true },
  Products: { component: productListScreens.Products },
});
