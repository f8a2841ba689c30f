import { Dimensions } from 'react-native';

/** The whole screen in points; `scale` is the number of pixels per point. */
export const getScreen = () => Dimensions.get('screen');
