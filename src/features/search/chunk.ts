export {
  NotBuiltYet as SearchContainer,
  NotBuiltYet as Scanner,
  NotBuiltYet as ProductBarcodeScanner,
} from '@/ui/screen/NotBuiltYet';
