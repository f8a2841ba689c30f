import { useMemo } from 'react';
import { useWindowDimensions } from 'react-native';
import { getScreenType, type ScreenType } from './screenUtils';
import { useFontSizeScaleFactor } from './useFontSizeScaleFactor';

export type StyleSetting = { fontSizeScaleFactor: number; screenType: ScreenType };

/**
 * Returns a style sheet that follows the user's font size and the size of the window, which changes on foldable phones
 * and tablets. A new `factory` alone does not rebuild it.
 *
 * @example const { styles } = useStyles(createStyles); // createStyles is defined at module level
 */
export function useStyles<Styles>(factory: (setting: StyleSetting) => Styles) {
  const fontSizeScaleFactor = useFontSizeScaleFactor();
  const { width, height } = useWindowDimensions();
  const screenType = getScreenType(width);
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  return useMemo(
    () => ({ styles: factory({ fontSizeScaleFactor, screenType }), fontSizeScaleFactor, screenType }),
    [fontSizeScaleFactor, width, height],
  );
}
