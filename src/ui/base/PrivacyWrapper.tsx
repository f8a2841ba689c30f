import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { type PrivacyMode, RecordingPrivacy } from '@/platform/vendors/RecordingPrivacy';

type PrivacyWrapperProps = {
  children: ReactNode;
  /**
   * "encrypt" for a person's names, e-mail, phone and verification code; "mask" for passwords, card data, addresses,
   * plates and promo codes.
   */
  privacy?: PrivacyMode;
  /** Of the area; without `privacy` there is none. */
  containerStyle?: StyleProp<ViewStyle>;
};

/** Keeps what a customer enters out of the recordings that show how the app is used. */
export function PrivacyWrapper({ children, privacy, containerStyle }: PrivacyWrapperProps) {
  if (!privacy) return children;
  return (
    <RecordingPrivacy mode={privacy} style={containerStyle}>
      {children}
    </RecordingPrivacy>
  );
}
