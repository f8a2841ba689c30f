import { lazyFeature } from '@/core/navigation/lazyFeature';

const home = lazyFeature(() =>
  process.env.EXPO_OS === 'web' ? import('./chunk') : (require('./chunk') as typeof import('./chunk')),
);

export const homeScreens = { Home: home.screen('HomeContainer') };
