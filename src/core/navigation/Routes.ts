/** What each screen is opened with. */
export type RouteParams = { Home: undefined };
