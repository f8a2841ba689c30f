export {
  NotBuiltYet as ProductDetailsContainer,
  NotBuiltYet as ProductGallery,
  NotBuiltYet as CoreChargeInfo,
} from '@/ui/screen/NotBuiltYet';
