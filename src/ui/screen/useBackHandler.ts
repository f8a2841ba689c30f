import { useEffect } from 'react';
import { useFocusCheck } from '@/core/navigation/useFocusCheck';
import { onBackKey } from '@/platform/system/backKey';

/**
 * Handles Android's back key while the component's screen is in front; always, outside a screen. The handler returns
 * whether it handled the press. Keep it stable: a new one runs before the screen's others.
 */
export function useBackHandler(handler: () => boolean) {
  const isInFront = useFocusCheck();
  // It keeps its place among the handlers while its screen is covered.
  useEffect(() => onBackKey(() => isInFront() && handler()), [handler, isInFront]);
}
