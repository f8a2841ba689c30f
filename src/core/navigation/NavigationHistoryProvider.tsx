import { createContext, type PropsWithChildren, useContext, useMemo } from 'react';

interface NavigationHistory {
  previousRouteName?: string;
}

const NavigationHistoryContext = createContext<NavigationHistory>({});

/** Provides the previously open screen to the screens below. */
export function NavigationHistoryProvider({
  previousRouteName,
  children,
}: PropsWithChildren<NavigationHistory>) {
  const history = useMemo(() => ({ previousRouteName }), [previousRouteName]);
  return <NavigationHistoryContext.Provider value={history}>{children}</NavigationHistoryContext.Provider>;
}

/** Returns which screen was open before, if any. */
export const useNavigationHistory = () => useContext(NavigationHistoryContext);
