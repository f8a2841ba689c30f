import { BehaviorSubject, combineLatest, first } from 'rxjs';
import { NavigationService } from '../navigation/NavigationService';

/** Whether a modal covers the screens. The shell reports it. */
export const isCoveredByModal$ = new BehaviorSubject(false);

/**
 * Emits once, as soon as the shopper would see a screen that opens. Wait for it before following what arrives from outside:
 * behind a dialog or a full-screen form it would seem dead, and going back to an open screen could close that form.
 */
export const whenInView$ = combineLatest([NavigationService.ready$, isCoveredByModal$]).pipe(
  first(([isReady, isCovered]) => isReady && !isCovered),
);
