import { type RefObject, useContext, useEffect } from 'react';
import type { HostInstance, ScrollView } from 'react-native';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { scale } from '../base/scale';
import { ScrollerContext } from './ScreenLayout';

/**
 * Returns a function that scrolls the screen until the view begins at its top, unless all of it is in sight. By itself a
 * phone lifts a field only just above the keyboard, which then hides whatever opens under the field. What is open before
 * the keyboard rises sets `isOpen`, and is revealed again when it does.
 */
export function useReveal(view: RefObject<HostInstance | null>, isOpen = false) {
  const { body, resizes$ } = useContext(ScrollerContext);
  const reveal = useStableCallback(() => {
    const scroller = body.current as (ScrollView & HostInstance) | null;
    if (!view.current || !scroller) return;
    const { top, bottom } = view.current.getBoundingClientRect();
    const frame = scroller.getBoundingClientRect();
    if (bottom > frame.bottom) scroller.scrollTo({ y: scroller.scrollTop + top - frame.top - scale(8) });
  });
  useEffect(() => {
    if (!isOpen) return;
    const subscription = resizes$.subscribe(reveal);
    return () => subscription.unsubscribe();
  }, [isOpen, resizes$]);
  return reveal;
}
