import { useIsFocused } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import { first } from 'rxjs';
import { getScreenHeight } from '@/ui/base/screenUtils';
import { ColumnContext } from './column';

/**
 * Counts the sections that the shopper has come near, at most one more per frame, and returns the height that the places of
 * the others take up. At rest a section is near when it begins inside the window; from the first scroll on, a screen's
 * height earlier.
 *
 * The tab bar covers the window's end, and so part of the last section. Whoever moves from control to control, as screen
 * readers and keyboards do, therefore scrolls before the column seems to end.
 */
export function useReachedCount(heights: readonly number[]) {
  const column$ = useContext(ColumnContext);
  const isFocused = useIsFocused();
  const [count, setCount] = useState(0);
  const heightBelow = heights.slice(count).reduce((sum, height) => sum + height, 0);

  useEffect(() => {
    if (!isFocused || heightBelow === 0) return;
    let frame = 0;
    const reach = column$
      .pipe(
        first(({ length, offset }) => {
          const screens = offset > 0 ? 2 : 1;
          return length - heightBelow < offset + screens * getScreenHeight();
        }),
      )
      .subscribe(() => {
        frame = requestAnimationFrame(() => setCount(count + 1));
      });
    return () => {
      reach.unsubscribe();
      cancelAnimationFrame(frame);
    };
  }, [column$, isFocused, count, heightBelow]);
  return { count, heightBelow };
}
