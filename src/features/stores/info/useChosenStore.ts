import { useCallback, useState } from 'react';
import { useSelector } from 'react-redux';
import { getDefaultStoreId } from '@/core/store/stores';

export interface ChosenStore {
  storeId?: string;
}

/**
 * The store that a screen offers pickup at: the first default store that there is. It doesn't follow a later one. Each choice
 * is a new record, even of the same store: what had failed to load for it is loaded again.
 */
export function useChosenStore() {
  const defaultStoreId = useSelector(getDefaultStoreId) ?? undefined;
  const [chosen, setChosen] = useState<ChosenStore>({ storeId: defaultStoreId });
  if (!chosen.storeId && defaultStoreId) setChosen({ storeId: defaultStoreId });
  const chooseStore = useCallback((storeId: string | undefined) => setChosen({ storeId }), []);
  return [chosen, chooseStore] as const;
}
