import { BehaviorSubject, combineLatest, first } from 'rxjs';
import { NavigationInspectorService } from '../navigation/NavigationInspectorService';
import { NavigationService } from '../navigation/NavigationService';
import type { RouteTarget } from '../navigation/Routes';

/** Whether a modal covers the screens. The shell reports it. */
export const isCoveredByModal$ = new BehaviorSubject(false);

/**
 * Emits once, as soon as the shopper would see a screen that opens. Wait for it before following what arrives from outside:
 * behind a dialog or a full-screen form it would seem dead.
 */
export const whenInView$ = combineLatest([NavigationService.ready$, isCoveredByModal$]).pipe(
  first(([isReady, isCovered]) => isReady && !isCovered),
);

/**
 * Opens a screen above the others: going back to one further down would close a form that the shopper is filling in. The
 * screen in front isn't opened twice, but takes the new params.
 */
export function openAbove(target: RouteTarget): void {
  const { name } = NavigationService.toActionPayload(target);
  if (name === NavigationInspectorService.getCurrentRouteName()) NavigationService.navigate(target);
  else NavigationService.push(target);
}
