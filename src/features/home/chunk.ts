export { HomeContainer } from './screen/HomeContainer';
