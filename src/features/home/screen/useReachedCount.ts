import { useIsFocused } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { first } from 'rxjs';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { ColumnContext } from './column';

/**
 * Counts the sections that the shopper has come near, at most one more per frame, and returns the height that the places of
 * the others take up. At rest a section is near when it begins inside the window; from the first scroll on, a screen's
 * height earlier. A screen reader looks for headings without scrolling, so for its users every section is near.
 *
 * The tab bar covers the window's end, and so part of the last section. Whoever moves from control to control, as with a
 * keyboard or a switch, therefore scrolls before the column seems to end.
 */
export function useReachedCount(heights: readonly number[]) {
  const column$ = useContext(ColumnContext);
  const isFocused = useIsFocused();
  const { height } = useWindowDimensions();
  const [count, setCount] = useState(0);
  const heightBelow = heights.slice(count).reduce((sum, each) => sum + each, 0);

  useEffect(() => {
    if (!isFocused || heightBelow === 0) return;
    let frame = 0;
    const reach = column$
      .pipe(
        first(({ length, offset }) => {
          const start = length - heightBelow;
          const isMeasured = start > 0; // a column without the places is shorter than they are
          const isNear = start < offset + (offset > 0 ? 2 : 1) * height;
          return isMeasured && (isNear || AccessibilityService.getIsScreenReaderEnabled());
        }),
      )
      .subscribe(() => {
        frame = requestAnimationFrame(() => setCount(count + 1));
      });
    return () => {
      reach.unsubscribe();
      cancelAnimationFrame(frame);
    };
  }, [column$, isFocused, count, heightBelow, height]);
  return { count, heightBelow };
}
