import { Platform } from 'react-native';

/** The phone's OS. Use this instead of `Platform.OS`: the browser preview simulates either one. */
export const phoneOS = Platform.OS as 'android' | 'ios';

/** Android's API level; 33 is Android 13. Not a number on iOS. */
export const androidLevel = phoneOS === 'android' ? Number(Platform.Version) : Number.NaN;
