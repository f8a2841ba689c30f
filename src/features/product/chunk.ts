export { CoreChargeInfo } from './common/CoreChargeInfo';
export { ProductDetailsContainer } from './details/ProductDetailsContainer';
export { ProductGallery } from './media/ProductGallery';
