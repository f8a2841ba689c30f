import type { ViewProps } from 'react-native';

/** Renders nothing: phones apply `hitSlop` themselves. */
export const HitArea = (_: Pick<ViewProps, 'hitSlop'>) => null;
