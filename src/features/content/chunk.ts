export { AdvicePage } from './page/AdvicePage';
export { DynamicPage } from './page/DynamicPage';
