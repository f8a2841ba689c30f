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
  // Loads while the worker starts. What it sends before the worker is there would leave for the real network, so it
  // begins only then.
  const { App } = require('./App') as typeof import('./App');
  void workerReady.then(() => registerRootComponent(App));
}
