import { useState } from 'react';
import { useSelector } from 'react-redux';
import { getDefaultStoreId } from '@/core/store/stores';

/** The store that a screen offers pickup at: the first default store that there is. It doesn't follow a later one. */
export function useChosenStoreId() {
  const defaultStoreId = useSelector(getDefaultStoreId);
  const [storeId, setStoreId] = useState(defaultStoreId);
  if (!storeId && defaultStoreId) setStoreId(defaultStoreId);
  return [storeId ?? undefined, setStoreId] as const;
}
