import { registerRootComponent } from 'expo';
import { SplashScreenWrapperModule } from '@/platform/runtime/SplashScreenWrapperModule';
import { loadSharedCodeLate } from './loadSharedCodeLate.web';
import { sandboxWorkerReady } from './sandboxWorker.web';

loadSharedCodeLate();
const workerReady = sandboxWorkerReady();

if (location.pathname.startsWith('/gallery')) {
  void workerReady.then(async () => {
    const { Showcase } = await import('@/ui/gallery/Showcase.web');
    registerRootComponent(Showcase);
    SplashScreenWrapperModule.hide();
  });
} else {
  // Load the app while the worker starts, but run it only afterwards: earlier requests would reach the real
  // network.
  const { App } = require('./App') as typeof import('./App');
  void workerReady.then(() => registerRootComponent(App));
}
