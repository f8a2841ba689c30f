import { BehaviorSubject } from 'rxjs';
import type { SplashScreenWrapperModule as PhoneModule } from './SplashScreenWrapperModule';

/** The splash is part of the HTML page, so that it shows before the app has loaded. */
const setHidden = (isHidden: boolean) =>
  document.getElementById('splash')?.toggleAttribute('hidden', isHidden);

export const SplashScreenWrapperModule: typeof PhoneModule = {
  isRendered$: new BehaviorSubject(false),
  show: () => void setHidden(false),
  hide: () => void setHidden(true),
};
