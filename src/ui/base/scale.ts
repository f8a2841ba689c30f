import { Platform, type ViewStyle } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';
import { phoneOS } from '@/platform/device/phone';
import { palette } from './palette';
import { getScreenScaleFactor, getScreenWidth } from './screenUtils';

const DESIGN_WIDTH = 375;

/** Scales a size designed for a 375-point window to the current one. Every style size passes through it. */
export const scale = (size: number, factor = 1) => {
  const width = getScreenWidth();
  return factor * getScreenScaleFactor(width) * (size / DESIGN_WIDTH) * width;
};

/** A touch area that reaches `size` points beyond the element on every side. */
export const generateHitSlop = (size: number) => ({ top: size, bottom: size, left: size, right: size });

type Shadow = { elevation: number; offsetY: number; radius: number; color?: string; opacity?: number };

/** Android uses elevation, iOS its shadow props; a browser turns the iOS shadow into a box shadow. */
export const castShadow = ({
  elevation,
  offsetY,
  radius,
  color = palette.orvaneVoid,
  opacity = 0.16,
}: Shadow): ViewStyle => {
  if (Platform.OS === 'web') {
    const alpha = Math.round(255 * opacity).toString(16);
    return { boxShadow: `0 ${offsetY}px ${2 * radius}px ${color}${alpha}` };
  }
  if (phoneOS === 'android') return { elevation };
  return {
    shadowColor: color,
    shadowOffset: { width: 0, height: offsetY },
    shadowOpacity: opacity,
    shadowRadius: radius,
  };
};

// What follows is computed once, for the window's width at start.

export const homeScreenComponentTopOffset = scale(10);
export const homeScreenComponentBottomOffset = scale(6);

export const shadow = castShadow({ elevation: 4, offsetY: 2, radius: 8 });
export const cardShadow = castShadow({ elevation: 8, offsetY: 8, radius: 8 });
export const footerShadow = castShadow({ elevation: 8, offsetY: -6, radius: 4 });
export const headerShadow: ViewStyle = {
  ...castShadow({ elevation: -1, offsetY: 6, radius: 4 }),
  ...(phoneOS === 'ios' && { zIndex: 1 }),
};

export const headerStyle: ViewStyle = {
  ...headerShadow,
  backgroundColor: palette.pure,
  borderBottomColor: palette.pure,
  borderBottomLeftRadius: scale(16),
  borderBottomRightRadius: scale(16),
};

export const footerHeight = scale(70);
export const footerStyle: ViewStyle = {
  ...footerShadow,
  height: footerHeight,
  backgroundColor: palette.pure,
};
export const roundedFooterStyle: ViewStyle = {
  ...headerShadow,
  backgroundColor: palette.pure,
  borderTopLeftRadius: scale(16),
  borderTopRightRadius: scale(16),
};

/** A field, or a small card on a white page. */
export const outlinedBox: ViewStyle = {
  borderWidth: 1,
  borderColor: palette.gray,
  borderRadius: scale(8),
  backgroundColor: palette.pure,
};

/** For the card of a dialog: as wide as its margins allow on a phone, and no wider than a message box on a tablet. */
export const dialogWidth: ViewStyle = { alignSelf: 'center', width: '100%', maxWidth: scale(348) };

/** The stacking order. */
export const zIndex = {
  modal: 1000,
  ribbon: 10,
  velmoBucksCardUpperLayer: 2,
  velmoBucksCardLowerLayer: 1,
  orderHeaders: 1,
  screenHeader: 1,
} as const;

// Without a notch the bar at the top is 20 points high.
const hasNotch = (initialWindowMetrics?.insets.top ?? 0) > 20;
export const iosStatusBarHeight = hasNotch ? 44 : 20;

export const defaultButtonHeight = scale(48);

export const backdropOpacity = { full: 1, semiFull: 0.82 } as const;
