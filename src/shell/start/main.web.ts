import { registerRootComponent } from 'expo';
import { sandboxWorkerReady } from './sandboxWorker.web';

void sandboxWorkerReady().then(async () => {
  if (location.pathname.startsWith('/gallery')) {
    const { Gallery } = await import('@/ui/gallery/Gallery.web');
    return registerRootComponent(Gallery);
  }
  // Loaded only now: a request sent before the worker is there would leave for the real network.
  const { App } = require('./App') as typeof import('./App');
  registerRootComponent(App);
});
