import { buildConfig } from '@/platform/runtime/buildConfig';

/** Whether the app is at least of this version. What is no version asks for nothing. */
export const isSupportedAppVersion = (minimum: string | undefined): boolean =>
  compareAppVersionWith(minimum) >= 0;

/** Whether the app is of a later version than this one, or there is no such version. */
export const isNewerAppVersion = (version: string | undefined): boolean => compareAppVersionWith(version) > 0;

/** Below, at or above zero as the app is older than, of, or newer than the version. */
function compareAppVersionWith(version: string | undefined): number {
  const other = parseVersion(version);
  const own = parseVersion(buildConfig('VERSION'));
  if (!other || !own) return 1;
  const difference = own.map((part, index) => part - (other[index] ?? 0));
  return difference.find((part) => part !== 0) ?? 0;
}

/** Missing parts count as 0. A tail such as "-beta.1" doesn't count, or it would lock testers out. */
function parseVersion(text = ''): number[] | undefined {
  const match = /^\s*v?(\d+)(?:\.(\d+|x))?(?:\.(\d+|x))?(?:[-+][\w.+-]*)?\s*$/i.exec(text);
  return match?.slice(1, 4).map((part) => Number.parseInt(part ?? '', 10) || 0);
}
