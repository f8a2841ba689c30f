import { buildConfig } from '@/platform/buildConfig';

/** False only in a build for the shops. */
export const isDebugMode = buildConfig('MODE')?.toLowerCase() !== 'release';
