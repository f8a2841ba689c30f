import { lazyFeature } from '@/core/navigation/lazyFeature';

const home = lazyFeature(() =>
  process.env.EXPO_OS === 'web' ? import('./chunk') : (require('./chunk') as typeof import('./chunk')),
);

export const homeScreens = { Home: home.screen('HomeContainer') };

/** The app opens with its home screen: loading it ahead saves that the waiting view. */
export const preloadHome = home.preload;
