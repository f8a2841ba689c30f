import { getScreenScaleFactor, getScreenWidth } from './screenUtils';

const DESIGN_WIDTH = 375;

/** A size drawn for a window 375 points wide, for the window as it is now. Every size of a style passes through it. */
export const scale = (size: number, factor = 1) => {
  const width = getScreenWidth();
  return factor * getScreenScaleFactor(width) * (size / DESIGN_WIDTH) * width;
};
