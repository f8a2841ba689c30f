import { Platform } from 'react-native';

export async function loadFlagSdk() {
  // The SDK reads the phone's maker here while it loads.
  Object.assign(Platform, { constants: {} });
  // The start waits for the SDK, so it belongs in the first script: `import()` would also fetch all shared code.
  return require('@launchdarkly/react-native-client-sdk') as typeof import('@launchdarkly/react-native-client-sdk');
}
