import { createContext, type PropsWithChildren, useContext, useMemo } from 'react';

interface NavigationHistory {
  previousRouteName?: string;
}

const NavigationHistoryContext = createContext<NavigationHistory>({});

/** Tells all screens below which one was open before. */
export function NavigationHistoryProvider({
  previousRouteName,
  children,
}: PropsWithChildren<NavigationHistory>) {
  const history = useMemo(() => ({ previousRouteName }), [previousRouteName]);
  return <NavigationHistoryContext.Provider value={history}>{children}</NavigationHistoryContext.Provider>;
}

/** Returns which screen was open before, if any. */
export const useNavigationHistory = () => useContext(NavigationHistoryContext);
