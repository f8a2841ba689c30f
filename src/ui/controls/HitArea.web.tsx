import type { ViewProps } from 'react-native';

/** react-native-web ignores `hitSlop`, so this invisible child reaches beyond its touchable and takes the taps. */
export function HitArea({ hitSlop }: Pick<ViewProps, 'hitSlop'>) {
  if (!hitSlop) return null;
  const reach = (side: 'top' | 'right' | 'bottom' | 'left') =>
    -(typeof hitSlop === 'number' ? hitSlop : (hitSlop[side] ?? 0));
  const edges = { top: reach('top'), right: reach('right'), bottom: reach('bottom'), left: reach('left') };
  return <span style={{ position: 'absolute', ...edges }} />;
}
