/*
 * Looks up build settings in one JSON variable, parsed once at import; without that variable, each
 * key gives undefined.
 */
import type environment from '../../../environments/sandbox.json';

export type BuildKey = keyof typeof environment | 'VERSION';

const values: Partial<Record<BuildKey, string>> = JSON.parse(process.env.EXPO_PUBLIC_BUILD_CONFIG ?? '{}');

/** Returns a build-time value from environments/. */
export const buildConfig = (key: BuildKey): string | undefined => values[key];
