import { buildConfig } from '@/platform/runtime/buildConfig';

/** False only in an app store build. */
export const isDebugMode = buildConfig('MODE')?.toLowerCase() !== 'release';
