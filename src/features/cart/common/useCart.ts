import { useState, useSyncExternalStore } from 'react';
import { useStore } from 'react-redux';
import type { AppStore } from '@/core/store/RootState';
import { CartLoader } from './CartLoader';

/** The cart of one screen: empty until `loader` has loaded it. */
export function useCart() {
  const store = useStore() as AppStore;
  const [loader] = useState(() => new CartLoader(store));
  const { view, isLoading } = useSyncExternalStore(loader.state.subscribe, loader.state.get);
  return { cart: view, isLoading, loader };
}
