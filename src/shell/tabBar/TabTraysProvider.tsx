import { createContext, type ReactNode, useMemo, useState } from 'react';
import type { TabTray } from './TabTray';

interface TabTrays {
  /** Undefined while no tray is open. */
  activeTabTray?: TabTray;
  setActiveTabTray: (tray: TabTray | undefined) => void;
}

export const TabTraysContext = createContext<TabTrays>({ setActiveTabTray() {} });

/** Holds which tray is open, one for the whole app: it stays open when the screen changes. */
export function TabTraysProvider({ children }: { children: ReactNode }) {
  const [activeTabTray, setActiveTabTray] = useState<TabTray>();
  const tabTrays = useMemo(() => ({ activeTabTray, setActiveTabTray }), [activeTabTray]);
  return <TabTraysContext value={tabTrays}>{children}</TabTraysContext>;
}
