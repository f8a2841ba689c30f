import { useMemo } from 'react';
import { useWindowDimensions } from 'react-native';
import { getScreenType, type ScreenType } from './screenUtils';
import { useFontSizeScaleFactor } from './useFontSizeScaleFactor';

type Setting = { fontSizeScaleFactor: number; screenType: ScreenType };

/**
 * A style sheet that follows the user's font size and the class of screen. It is built once for each setting; a new
 * `factory` alone does not build it again.
 *
 * @example const { styles } = useStyles(createStyles); // createStyles stands beside the component
 */
export function useStyles<Styles>(factory: (setting: Setting) => Styles) {
  const fontSizeScaleFactor = useFontSizeScaleFactor();
  const screenType = getScreenType(useWindowDimensions().width);
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  return useMemo(
    () => ({ styles: factory({ fontSizeScaleFactor, screenType }), fontSizeScaleFactor, screenType }),
    [fontSizeScaleFactor, screenType],
  );
}
