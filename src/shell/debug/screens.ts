import { lazyFeature } from '@/core/navigation/lazyFeature';

const debug = lazyFeature(() =>
  process.env.EXPO_OS === 'web' ? import('./chunk') : (require('./chunk') as typeof import('./chunk')),
);

export const debugScreens = {
  DebugDashboard: debug.screen('DebugDashboard'),
  DebugInfo: debug.screen('DebugInformationContainer'),
};
