import { italicSuffix } from './fontFaces';

/** The font file of each face that getFontFamily names. */
export const typefaces: Record<string, number> = {
  'FuturaPT-Book': require('@expo-google-fonts/jost/400Regular/Jost_400Regular.ttf'),
  'FuturaPT-Medium': require('@expo-google-fonts/jost/500Medium/Jost_500Medium.ttf'),
  'FuturaPT-Demi': require('@expo-google-fonts/jost/600SemiBold/Jost_600SemiBold.ttf'),
  'FuturaPT-Bold': require('@expo-google-fonts/jost/700Bold/Jost_700Bold.ttf'),
  'FuturaPTCond-Medium': require('@expo-google-fonts/barlow-condensed/500Medium/BarlowCondensed_500Medium.ttf'),
  'FuturaPTCond-Bold': require('@expo-google-fonts/barlow-condensed/700Bold/BarlowCondensed_700Bold.ttf'),
  [`FuturaPT-Book${italicSuffix}`]: require('@expo-google-fonts/jost/400Regular_Italic/Jost_400Regular_Italic.ttf'),
  [`FuturaPT-Medium${italicSuffix}`]: require('@expo-google-fonts/jost/500Medium_Italic/Jost_500Medium_Italic.ttf'),
  [`FuturaPT-Demi${italicSuffix}`]: require('@expo-google-fonts/jost/600SemiBold_Italic/Jost_600SemiBold_Italic.ttf'),
  [`FuturaPT-Bold${italicSuffix}`]: require('@expo-google-fonts/jost/700Bold_Italic/Jost_700Bold_Italic.ttf'),
  [`FuturaPTCond-Medium${italicSuffix}`]: require('@expo-google-fonts/barlow-condensed/500Medium_Italic/BarlowCondensed_500Medium_Italic.ttf'),
  [`FuturaPTCond-Bold${italicSuffix}`]: require('@expo-google-fonts/barlow-condensed/700Bold_Italic/BarlowCondensed_700Bold_Italic.ttf'),
};
