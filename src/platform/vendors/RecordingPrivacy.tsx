import { View, type ViewProps } from 'react-native';

/** How the session recorder treats part of the screen: masked, or encrypted with the retailer's key. */
export type PrivacyMode = 'mask' | 'encrypt';

/**
 * The privacy area of the session recorder's SDK, which is not part of this build: nothing is recorded, so there is
 * nothing to cover.
 */
export function RecordingPrivacy({ mode: _, ...rest }: ViewProps & { mode: PrivacyMode }) {
  return <View {...rest} />;
}
