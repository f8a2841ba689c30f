import type { ViewProps } from 'react-native';
import { isStrayTap } from '@/core/navigation/strayTaps';

/** Props of the view around the app. It takes a stray tap itself, so that no button gets it, nor one inside a modal. */
export const ignoresStrayTaps: ViewProps = {
  onStartShouldSetResponderCapture: ({ nativeEvent }) => isStrayTap(nativeEvent),
};
