import { phoneOS } from '@/platform/device/phone';
import { deviceFingerprint } from '@/platform/vendors/deviceFingerprint';

/** The SDK's statuses as iOS numbers them. Messages show a member's name in lower case. */
enum ProfileStatus {
  NOTYET = 0,
  OK = 1,
  CONNECTIONERROR = 2,
  HOSTNOTFOUNDERROR = 3,
  NETWORKTIMEOUTERROR = 4,
  HOSTVERIFICATIONERROR = 5,
  INTERNALERROR = 6,
  INTERRUPTEDERROR = 7,
  PARTIALPROFILE = 8,
  INVALIDORGID = 9,
  NOTCONFIGURED = 10,
  CERTIFICATEMISMATCH = 11,
  INVALIDPARAMETER = 12,
  STRONGAUTHFAILED = 13,
  STRONGAUTHCANCELLED = 14,
  STRONGAUTHUNSUPPORTED = 15,
  STRONGAUTHUSERNOTFOUND = 16,
  BLOCKED = 17,
  ENDNOTIFIERNOTFOUND = 18,
  INQUIETPERIOD = 19,
}

/** The statuses that Android numbers differently. */
const androidStatuses: Partial<Record<number, ProfileStatus>> = {
  5: ProfileStatus.INTERNALERROR,
  6: ProfileStatus.HOSTVERIFICATIONERROR,
  8: ProfileStatus.NOTCONFIGURED,
  9: ProfileStatus.PARTIALPROFILE,
  13: ProfileStatus.CERTIFICATEMISMATCH,
  14: ProfileStatus.STRONGAUTHFAILED,
  15: ProfileStatus.STRONGAUTHCANCELLED,
  16: ProfileStatus.STRONGAUTHUNSUPPORTED,
};

/** The device fingerprint SDK, with the same statuses on both platforms. */
export const CyberSourceSDK = {
  configure: (organizationId: string, fingerprintServer: string) =>
    deviceFingerprint.configure(organizationId, fingerprintServer),

  /** Resolves with the session's id, and rejects on any status but "ok". */
  async profileRequest(sessionId: string, attributes: string[]): Promise<string> {
    const result = await deviceFingerprint.profileRequest(sessionId, attributes);
    const status = phoneOS === 'android' ? (androidStatuses[result.status] ?? result.status) : result.status;
    if (status === ProfileStatus.OK) return result.sessionId;
    const name = ProfileStatus[status]?.toLowerCase() ?? 'unknown';
    throw new Error(`CyberSourceSDK.profileRequest failed with error ${name}:${status}`);
  },
};
