import { recordCalls } from './recordCalls';

interface DeviceProfile {
  /** 1 is success. The two platforms number the failures differently. */
  status: number;
  sessionId: string;
}

/** The card gateway's SDK, which records the phone's fingerprint for its fraud check. */
export const deviceFingerprint = recordCalls('CyberSource', {
  /** Resolves with whether the SDK is configured now. */
  configure: async (_organizationId: string, _fingerprintServer: string): Promise<boolean> => false,
  async profileRequest(_sessionId: string, _attributes: string[]): Promise<DeviceProfile> {
    throw new Error('The device fingerprint SDK is not part of this build');
  },
});
