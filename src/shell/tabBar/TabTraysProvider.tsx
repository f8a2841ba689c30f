import { createContext, type ReactNode, useMemo } from 'react';
import { reportNewFront } from '@/core/navigation/strayTaps';
import { useActiveTray } from '@/ui/modals/useActiveTray';

/** The trays that a tab can open over the screen. */
export enum TabTray {
  Profile = 'Profile',
  Contact = 'Contact',
}

interface TabTrays {
  /** Undefined while no tray is open. */
  activeTabTray?: TabTray;
  setActiveTabTray: (tray: TabTray | undefined) => void;
  /** Leaves another tray open. */
  hideTabTray: (tray: TabTray) => void;
}

export const TabTraysContext = createContext<TabTrays>({ setActiveTabTray() {}, hideTabTray() {} });

/** Holds which tray is open, one for the whole app: it stays open when the screen changes. */
export function TabTraysProvider({ children }: { children: ReactNode }) {
  const { activeTray, setActiveTray, hideTray } = useActiveTray<TabTray>();
  const tabTrays = useMemo(
    () => ({
      activeTabTray: activeTray,
      setActiveTabTray: setActiveTray,
      hideTabTray(tray: TabTray) {
        // The tabs, which answer each tap, close a tray without it.
        reportNewFront();
        hideTray(tray);
      },
    }),
    [activeTray, setActiveTray, hideTray],
  );
  return <TabTraysContext value={tabTrays}>{children}</TabTraysContext>;
}
