import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { type PrivacyMode, RecordingPrivacy } from '@/platform/vendors/RecordingPrivacy';

interface Props {
  children: ReactNode;
  /**
   * "encrypt" for a person's names, e-mail, phone and verification code; "mask" for passwords, card data, addresses,
   * plates and promo codes.
   */
  privacy?: PrivacyMode;
  /** The privacy area's style; without `privacy` there is no such area. */
  containerStyle?: StyleProp<ViewStyle>;
}

/** Keeps what a customer enters out of session recordings. */
export function PrivacyWrapper({ children, privacy, containerStyle }: Props) {
  if (!privacy) return children;
  return (
    <RecordingPrivacy mode={privacy} style={containerStyle}>
      {children}
    </RecordingPrivacy>
  );
}
