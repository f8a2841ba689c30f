export {
  NotBuiltYet as StoreDetailsContainer,
  NotBuiltYet as StoreLocatorContainer,
} from '@/ui/screen/NotBuiltYet';
