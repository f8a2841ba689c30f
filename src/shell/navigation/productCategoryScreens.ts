import { productListScreens } from '@/features/productList/screens';
import { createScreenTable } from './createScreenTable';

export const productCategoryScreens = createScreenTable({
  ProductCategories: { component: productListScreens.ProductCategories },
  Products: { component: productListScreens.Products, keepOnReturn: true },
});
