export { StoreDetailsContainer } from './details/StoreDetailsContainer';
export { StoreLocatorContainer } from './locator/StoreLocatorContainer';
