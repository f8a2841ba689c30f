import AsyncStorage from '@react-native-async-storage/async-storage';

/** Texts kept between runs, unencrypted; secrets belong in the keychain. */
export const plainStorage: Pick<typeof AsyncStorage, 'getItem' | 'setItem' | 'removeItem'> = AsyncStorage;
