import { BehaviorSubject } from 'rxjs';
import type { SplashScreenWrapperModule as PhoneModule } from './SplashScreenWrapperModule';

/** The page has the picture from the start, so that it shows before the app is loaded. */
const setHidden = (isHidden: boolean) =>
  document.getElementById('splash')?.toggleAttribute('hidden', isHidden);

export const SplashScreenWrapperModule: typeof PhoneModule = {
  isDrawn$: new BehaviorSubject(false),
  show: () => void setHidden(false),
  hide: () => void setHidden(true),
};
