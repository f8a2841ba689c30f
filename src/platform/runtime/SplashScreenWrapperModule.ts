import { hide, preventAutoHideAsync } from 'expo-splash-screen';
import { BehaviorSubject } from 'rxjs';

// The phone would take it away as soon as the app draws anything.
void preventAutoHideAsync();

let wasHidden = false;

/** The picture over the app while it starts. The phone shows its own at the launch, and can't show it again. */
export const SplashScreenWrapperModule = {
  /** Whether the app is to draw the picture itself. */
  isDrawn$: new BehaviorSubject(false),

  show(): void {
    if (wasHidden) SplashScreenWrapperModule.isDrawn$.next(true);
  },

  hide(): void {
    hide();
    wasHidden = true;
    SplashScreenWrapperModule.isDrawn$.next(false);
  },
};
