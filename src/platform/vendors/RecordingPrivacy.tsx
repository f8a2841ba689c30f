import { View, type ViewProps } from 'react-native';

/** How the session recorder shows a piece of the screen: covered, or readable only with the retailer's key. */
export type PrivacyMode = 'mask' | 'encrypt';

/**
 * The privacy area of the session recorder's SDK, which is not part of this build: nothing is recorded, so there is
 * nothing to cover.
 */
export function RecordingPrivacy({ mode: _, ...rest }: ViewProps & { mode: PrivacyMode }) {
  return <View {...rest} />;
}
