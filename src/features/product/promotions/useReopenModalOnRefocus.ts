import { useMemo, useRef } from 'react';
import { useScreenFocusEffect } from '@/ui/screen/useScreenFocusEffect';

/** Shows a tray again, once, when the shopper returns after leaving through it. Call `allowReopen` as they leave. */
export function useReopenModalOnRefocus(reopen: () => void) {
  const reopenAllowed = useRef<boolean>(false);
  useScreenFocusEffect(() => {
    if (!reopenAllowed.current) return;
    reopenAllowed.current = false;
    reopen();
  });
  return useMemo(
    () => ({
      allowReopen: () => {
        reopenAllowed.current = true;
      },
      forbidReopen: () => {
        reopenAllowed.current = false;
      },
    }),
    [],
  );
}
