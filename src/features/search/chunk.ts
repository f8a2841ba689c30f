export { ProductBarcodeScanner } from './scanner/ProductBarcodeScanner';
export { Scanner } from './scanner/Scanner';
export { SearchContainer } from './suggestions/SearchContainer';
