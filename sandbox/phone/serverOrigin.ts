import { NativeModules } from 'react-native';

/** The development server that this build was loaded from. It passes `/__sandbox/` on to the sandbox. */
export const serverOrigin: string = NativeModules.SourceCode.getConstants().scriptURL.split('/', 3).join('/');
