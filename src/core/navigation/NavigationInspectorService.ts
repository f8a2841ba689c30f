import type { NavigationState, PartialState } from '@react-navigation/native';
import type { RouteTarget } from './Routes';

type State = NavigationState | PartialState<NavigationState>;

interface HistoryEntry {
  name: string;
  /** "route", or the kind of navigator that the route holds. */
  type: string;
  history?: HistoryEntry[];
}

/** Tracks which screen is open; the navigation container reports every change to it. */
class NavigationInspectorServiceImpl {
  private rootNavigationState: State | undefined;
  private previousHistory: HistoryEntry[] = [];

  setRootNavigationState(state: State): void {
    this.previousHistory = this.extractNavigationHistory();
    this.rootNavigationState = state;
  }

  extractNavigationHistory(state: State | undefined = this.rootNavigationState): HistoryEntry[] {
    if (!state) return [];
    return getVisitedRoutes(state).map(({ name, state: nested }) => ({
      name,
      type: nested?.type ?? 'route',
      ...(nested && { history: this.extractNavigationHistory(nested) }),
    }));
  }

  /** Returns the open screen as a target that would reopen it. */
  getRouteData(): RouteTarget | undefined {
    const route = this.rootNavigationState?.routes.at(-1);
    return route && ({ name: route.name, params: route.params } as RouteTarget);
  }

  /** Returns "" when the history is empty. */
  extractCurrentRouteName(history: HistoryEntry[]): string {
    const last = history.at(-1);
    if (!last) return '';
    return last.type === 'route' ? last.name : this.extractCurrentRouteName(last.history ?? []);
  }

  getCurrentRouteName(): string {
    return this.extractCurrentRouteName(this.extractNavigationHistory()) || 'Home';
  }

  /** Returns the screen that was open before the last change, or "" if there was none. */
  getPreviousRouteName(): string {
    return this.extractCurrentRouteName(this.previousHistory);
  }

  /** Describes the last change, for the log. */
  getLastNavigationHistoryChange(): string {
    const [before, now] = [this.previousHistory, this.extractNavigationHistory()].map((history) =>
      JSON.stringify(history),
    );
    return `${before} =====> ${now}`;
  }
}

type VisitedRoute = { name: string; state?: State };

/** Tabs have a fixed order; their history holds the order in which they were visited. */
function getVisitedRoutes(state: State): VisitedRoute[] {
  if (state.type !== 'tab') return state.routes;
  const visits = (state.history ?? []) as { key: string }[];
  return visits.map(({ key }) => state.routes.find((route) => route.key === key) ?? { name: '' });
}

export const NavigationInspectorService = new NavigationInspectorServiceImpl();
