import type { RouteProp } from '@react-navigation/native';
import type { ComponentType } from 'react';
import type { RouteName } from '@/core/navigation/Routes';
import type { AuthNavigationType, RouteParams } from '@/core/navigation/routeParams';

/** Options for the guard of a screen for registered users. */
export interface IdentityProtectedOptions {
  /** The analytics action that the sign-in is reported under. */
  eventAction?: string;
  authNavigationType?: AuthNavigationType;
  /** Membership of the loyalty programme is needed too. */
  velmoraProfileRequired?: boolean;
}

export interface ScreenEntry<Name extends RouteName = RouteName> {
  name: Name;
  component: ComponentType;
  /**
   * When the app comes back with new prices, the screen is covered and opened anew. Without it, it reloads in place, and
   * keeps what the shopper has typed, chosen or scrolled to.
   */
  reopenOnReturn?: boolean;
  /** The screen is for registered users. */
  identityProtected?: boolean;
  getIdentityProtectedOptions?(route: Pick<RouteProp<RouteParams, Name>, 'params'>): IdentityProtectedOptions;
  screenOptions?: { animation?: 'none'; gestureEnabled?: boolean };
}

export type ScreenTable<Names extends RouteName> = { [Name in Names]: ScreenEntry<Name> };

/** Creates the screen table for a set of routes. Each entry takes its name from its key. */
export function createScreenTable<Names extends RouteName>(
  entries: {
    [Name in Names]: Omit<ScreenEntry<Name>, 'name'>;
  },
): ScreenTable<Names> {
  const table: Partial<ScreenTable<Names>> = {};
  for (const name in entries) table[name] = { name, ...entries[name] };
  return table as ScreenTable<Names>;
}
