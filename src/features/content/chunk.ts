export {
  NotBuiltYet as DynamicPage,
  NotBuiltYet as AdvicePage,
} from '@/ui/screen/NotBuiltYet';
