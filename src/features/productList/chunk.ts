export { ProductCategories } from './categories/ProductCategories';
export { ProductListScreen } from './categories/ProductListScreen';
export { RefinementContainer } from './refinement/RefinementContainer';
