import { CommonActions, type NavigationAction, StackActions } from '@react-navigation/native';
import { BehaviorSubject, distinctUntilChanged, first } from 'rxjs';
import { NavigationInspectorService } from './NavigationInspectorService';
import type { RouteName, RouteTarget } from './Routes';

type Dispatch = (action: NavigationAction) => void;

const drop: Dispatch = () => {};

/**
 * Opens screens from anywhere. Calls made before the navigation container is ready are dropped. Each
 * operation optionally takes the `dispatch` of a screen's own navigation.
 */
class NavigationServiceImpl {
  private dispatch = drop;
  private readonly readySubject = new BehaviorSubject(false);
  /** Whether screens can be opened yet. */
  readonly ready$ = this.readySubject.pipe(distinctUntilChanged());
  /** Emits once, as soon as screens can be opened. Wait for it before following what the app can't ask for again. */
  readonly whenReady$ = this.ready$.pipe(first(Boolean));

  setDispatch(dispatch: Dispatch): void {
    this.dispatch = dispatch;
    this.readySubject.next(true);
  }

  destroy(): void {
    this.readySubject.next(false);
    this.dispatch = drop;
  }

  toActionPayload(target: RouteTarget): { name: RouteName; params?: object } {
    return typeof target === 'string' ? { name: target, params: undefined } : target;
  }

  /** Opens the screen. If it is already open, goes back to it with the new params, unless the router lists it as a detour. */
  navigate(target: RouteTarget, dispatch = this.dispatch): void {
    const { name, params } = this.toActionPayload(target);
    dispatch(CommonActions.navigate(name, params));
  }

  /**
   * Goes back to an open screen with these params, also to one that `navigate` would open once more. If it isn't open, it
   * takes the place of the current one.
   */
  returnTo(target: RouteTarget, dispatch = this.dispatch): void {
    const { name, params } = this.toActionPayload(target);
    dispatch(StackActions.popTo(name, params));
  }

  /** Opens another instance of the screen even if it is already open. */
  push(target: RouteTarget, dispatch = this.dispatch): void {
    const { name, params } = this.toActionPayload(target);
    dispatch(StackActions.push(name, params));
  }

  replace(target: RouteTarget, dispatch = this.dispatch): void {
    const { name, params } = this.toActionPayload(target);
    dispatch(StackActions.replace(name, params));
  }

  pop(count?: number, dispatch = this.dispatch): void {
    dispatch(StackActions.pop(count));
  }

  /** Closes all screens but the first, unless the open one is `name`. */
  popStack(name: RouteName, activeName: string, dispatch = this.dispatch): void {
    if (activeName !== name) dispatch(StackActions.popToTop());
  }

  /** Remounts the open screen. */
  refresh(dispatch = this.dispatch): void {
    const target = NavigationInspectorService.getRouteData();
    if (target) this.replace(target, dispatch);
  }
}

export const NavigationService = new NavigationServiceImpl();
