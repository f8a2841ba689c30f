import { useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import type { Observable } from 'rxjs';
import { getSelectedShipMode, getShippingModes } from '@/core/store/checkout';
import { useActions } from '@/core/store/useActions';
import { manageIsLoadingFlag } from '@/core/streams/manageIsLoadingFlag';
import { useCleanup } from '@/core/streams/useCleanup';
import { fetchShippingModes, updateShippingMode } from '@/core/thunks/checkoutActions';
import { ToastService } from '@/core/toasts/ToastService';

const actions = { fetchShippingModes, updateShippingMode };

/** The cart's ship modes, with stable functions to load them and to change the selected one. */
export function useShippingMethods() {
  const store = useActions(actions);
  const cleanup = useCleanup();
  const shipModes = useSelector(getShippingModes);
  const selectedShipMode = useSelector(getSelectedShipMode);
  const [isLoadingShipModes, setIsLoadingShipModes] = useState(false);

  // Not `useTask`, which would drop a call made while another runs: a new address must always be priced.
  const calls = useMemo(() => {
    const start = (call$: Observable<unknown>) =>
      cleanup.add(
        call$
          .pipe(manageIsLoadingFlag(setIsLoadingShipModes))
          .subscribe({ error: ToastService.showErrorToast }),
      );
    return {
      loadShippingMethods: () => start(store.fetchShippingModes()),
      onShipModeChange: (modeId: string) => start(store.updateShippingMode({ modeId })),
    };
  }, [store, cleanup]);

  return { ...calls, shipModes, selectedShipMode, isLoadingShipModes };
}
