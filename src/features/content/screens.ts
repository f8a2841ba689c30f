import { lazyFeature } from '@/core/navigation/lazyFeature';

const content = lazyFeature(() =>
  process.env.EXPO_OS === 'web' ? import('./chunk') : (require('./chunk') as typeof import('./chunk')),
);

export const contentScreens = {
  DynamicPage: content.screen('DynamicPage'),
  AdvicePage: content.screen('AdvicePage'),
};
