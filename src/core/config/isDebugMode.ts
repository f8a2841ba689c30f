import { buildConfig } from '@/platform/runtime/buildConfig';

/** False only in a build for the shops. */
export const isDebugMode = buildConfig('MODE')?.toLowerCase() !== 'release';
