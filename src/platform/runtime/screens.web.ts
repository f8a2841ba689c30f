/**
 * What the stack navigator takes from react-native-screens, for the browser; metro.config.js puts it in its place.
 * Plain views keep a covered screen laid out, so that its lists keep their place. The library's own browser version
 * can only hide covered screens, or else loses their style.
 */
export { View as Screen, View as ScreenContainer } from 'react-native';
