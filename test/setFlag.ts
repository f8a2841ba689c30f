import * as sdk from '@launchdarkly/react-native-client-sdk';
import type { FlagOf } from '@/core/flags/LaunchDarklyFlags';

// In tests the SDK is the mock in __mocks__/.
const { setValue } = sdk as unknown as { setValue: (flag: string, value: unknown) => void };

/** Sets a flag for the rest of the test file. Components that use it re-render. */
export function setFlag<Value>(flag: FlagOf<Value>, value: Value): void {
  setValue(flag, value);
}
