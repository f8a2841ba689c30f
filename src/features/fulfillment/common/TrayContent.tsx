import { memo, type ReactNode } from 'react';

/** Keeps what a tray shows while it closes: by then the choice may have changed the items, and with them the options. */
export const TrayContent = memo(
  ({ children }: { isVisible: boolean; children: ReactNode }) => children,
  (_, { isVisible }) => !isVisible,
);
