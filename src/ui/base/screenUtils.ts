import { Dimensions } from 'react-native';

export enum ScreenType {
  BIG = 'BIG',
  NORMAL = 'NORMAL',
}

const WIDEST_PHONE = 500;

/** The current width of the app's window, in points. */
export const getScreenWidth = () => Dimensions.get('window').width;

/** The current height of the app's window, in points. */
export const getScreenHeight = () => Dimensions.get('window').height;

export const getScreenType = (width = getScreenWidth()) =>
  width > WIDEST_PHONE ? ScreenType.BIG : ScreenType.NORMAL;

export const getScreenScaleFactor = (width = getScreenWidth()) =>
  getScreenType(width) === ScreenType.BIG ? 0.5 : 1;
