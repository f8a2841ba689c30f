import { buildConfig } from '@/platform/runtime/buildConfig';

/** Whether the app is at least this version. A missing or invalid minimum is always met. */
export const isSupportedAppVersion = (minimum: string | undefined): boolean =>
  compareAppVersionWith(minimum) >= 0;

/** Whether the app is newer than this version; true if the version is missing or invalid. */
export const isNewerAppVersion = (version: string | undefined): boolean => compareAppVersionWith(version) > 0;

/** Negative if the app is older than the version, zero if equal, positive if newer. */
function compareAppVersionWith(version: string | undefined): number {
  const other = parseVersion(version);
  const own = parseVersion(buildConfig('VERSION'));
  if (!other || !own) return 1;
  const difference = own.map((part, index) => part - (other[index] ?? 0));
  return difference.find((part) => part !== 0) ?? 0;
}

/** Missing parts count as 0. A suffix such as "-beta.1" is ignored, or it would lock testers out. */
function parseVersion(text = ''): number[] | undefined {
  const match = /^\s*v?(\d+)(?:\.(\d+|x))?(?:\.(\d+|x))?(?:[-+][\w.+-]*)?\s*$/i.exec(text);
  return match?.slice(1, 4).map((part) => Number.parseInt(part ?? '', 10) || 0);
}
