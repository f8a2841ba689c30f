import * as sdk from '@launchdarkly/react-native-client-sdk';
import type { FlagOf } from '@/core/flags/LaunchDarklyFlags';

// In tests the SDK is that of __mocks__/.
const { setValue } = sdk as unknown as { setValue: (flag: string, value: unknown) => void };

/** Changes a flag as the retailer would, for the rest of the test file. Components that watch it hear of it. */
export function setFlag<Value>(flag: FlagOf<Value>, value: Value): void {
  setValue(flag, value);
}
