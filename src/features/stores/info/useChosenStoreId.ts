import { useState } from 'react';
import { useSelector } from 'react-redux';
import { getDefaultStoreId } from '@/core/store/stores';

/** The store that a screen offers pickup at. It starts as the default store, and doesn't follow later changes of that. */
export function useChosenStoreId() {
  const defaultStoreId = useSelector(getDefaultStoreId);
  const [storeId, setStoreId] = useState(defaultStoreId);
  // A link can open a screen before the default store is known.
  if (storeId === undefined && defaultStoreId !== undefined) setStoreId(defaultStoreId);
  return [storeId ?? undefined, setStoreId] as const;
}
