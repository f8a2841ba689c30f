import type { ViewProps } from 'react-native';
import { isStrayTap } from '@/core/navigation/strayTaps';

/** Props of the view around a screen or modal. It takes a stray tap itself, so that no button inside gets it. */
export const ignoresStrayTaps: ViewProps = {
  onStartShouldSetResponderCapture: ({ nativeEvent }) => isStrayTap(nativeEvent),
};
