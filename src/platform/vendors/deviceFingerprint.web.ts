import type { deviceFingerprint as phoneSdk } from './deviceFingerprint';
import { recordCalls } from './recordCalls';

/** The sandbox's gateway asks for no fingerprint, so every profile succeeds. */
export const deviceFingerprint: typeof phoneSdk = recordCalls('CyberSource', {
  configure: async (_organizationId: string, _fingerprintServer: string) => true,
  profileRequest: async (sessionId: string, _attributes: string[]) => ({ status: 1, sessionId }),
});
