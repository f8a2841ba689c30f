import { hide, preventAutoHideAsync } from 'expo-splash-screen';
import { BehaviorSubject } from 'rxjs';

// Otherwise the phone hides the splash as soon as the app renders anything.
void preventAutoHideAsync();

let wasHidden = false;

/** The splash screen. The phone shows its own at launch, but can't show it a second time. */
export const SplashScreenWrapperModule = {
  /** Whether the app has to render the splash itself. */
  isRendered$: new BehaviorSubject(false),

  show(): void {
    if (wasHidden) SplashScreenWrapperModule.isRendered$.next(true);
  },

  hide(): void {
    hide();
    wasHidden = true;
    SplashScreenWrapperModule.isRendered$.next(false);
  },
};
