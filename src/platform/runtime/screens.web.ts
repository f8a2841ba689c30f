/**
 * The browser's replacement for react-native-screens, swapped in by metro.config.js. Plain views keep a
 * covered screen laid out, so that its lists keep their scroll position. The library's own browser version
 * either hides covered screens or loses their style.
 */
export { View as Screen, View as ScreenContainer } from 'react-native';
