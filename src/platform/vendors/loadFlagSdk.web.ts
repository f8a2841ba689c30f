import { Platform } from 'react-native';

export function loadFlagSdk() {
  // The SDK reads the phone's maker here while it loads.
  Object.assign(Platform, { constants: {} });
  return import('@launchdarkly/react-native-client-sdk');
}
