import { registerRootComponent } from 'expo';
import { SplashScreenWrapperModule } from '@/platform/SplashScreenWrapperModule';
import { sandboxWorkerReady } from './sandboxWorker.web';

const workerReady = sandboxWorkerReady();

if (location.pathname.startsWith('/gallery')) {
  void workerReady.then(async () => {
    const { Gallery } = await import('@/ui/gallery/Gallery.web');
    registerRootComponent(Gallery);
    SplashScreenWrapperModule.hide();
  });
} else {
  // Loads while the worker starts. What it sends before the worker is there would leave for the real network, so it
  // begins only then.
  const { App } = require('./App') as typeof import('./App');
  void workerReady.then(() => registerRootComponent(App));
}
