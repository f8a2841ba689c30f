import { HomeContainer } from './screen/HomeContainer';

// Not lazy: the app opens with it, and in the browser a lazy screen waits for all the code that features share.
export const homeScreens = { Home: HomeContainer };
