import { Platform } from 'react-native';

/** Which phone the app runs on. Ask here and not `Platform.OS`: the browser preview plays either of the two. */
export const phoneOS = Platform.OS as 'android' | 'ios';

/** Android's API level; 33 is Android 13. No number on iOS. */
export const androidLevel = phoneOS === 'android' ? Number(Platform.Version) : Number.NaN;
