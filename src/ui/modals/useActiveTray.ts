import { useCallback, useState } from 'react';

/**
 * Which of a screen's trays is open. With a tray, `hideTray` closes only that one: by the time a tray's late answer closes
 * it, the shopper may have opened another.
 */
export function useActiveTray<Tray extends string>() {
  const [activeTray, setActiveTray] = useState<Tray>();
  const hideTray = useCallback(
    (tray?: Tray) => setActiveTray((open) => (tray === undefined || tray === open ? undefined : open)),
    [],
  );
  return { activeTray, setActiveTray, hideTray };
}
