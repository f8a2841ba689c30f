import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { getFontSizePercentage } from '@/core/store/appLifecycle';
import { FontSizeContext } from './useFontSizeScaleFactor';

/** Passes the user's font size setting on. If each text subscribed to the store, a list would add hundreds of listeners. */
export function FontSizeProvider({ children }: { children: ReactNode }) {
  return <FontSizeContext value={useSelector(getFontSizePercentage) / 100}>{children}</FontSizeContext>;
}
