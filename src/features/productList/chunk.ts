export {
  NotBuiltYet as ProductCategories,
  NotBuiltYet as ProductListScreen,
  NotBuiltYet as RefinementContainer,
} from '@/ui/screen/NotBuiltYet';
