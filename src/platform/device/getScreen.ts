import { Dimensions } from 'react-native';

/** The whole screen in points; `scale` tells how many pixels make one. */
export const getScreen = () => Dimensions.get('screen');
