import * as build from '@/platform/runtime/buildConfig';
import { isNewerAppVersion, isSupportedAppVersion } from './appVersion';

it.each([
  // The app, the other version, whether the app supports it, whether it is newer.
  ['2.10.3', '0.0.0', true, true],
  ['2.10.3', '2.10.3', true, false],
  ['2.10.3', '2.10.4', false, false],
  ['2.10.3', '2.9.9', true, true],
  ['2.10.3', '10.0.0', false, false],
  ['2.10.3', '2.11', false, false],
  ['2.10.3', '3', false, false],
  ['2.10.3', '2.x', true, true],
  ['2.10.3', '', true, true],
  ['2.10.3', undefined, true, true],
  ['2.10.3', 'none', true, true],
  ['2.10.3-beta.1', '2.10.3', true, false],
  ['2.10.3-beta.1', '0.0.0', true, true],
])('of the app %s: a minimum of %s is met: %s; it is newer: %s', (app, other, isSupported, isNewer) => {
  jest.spyOn(build, 'buildConfig').mockReturnValue(app);
  expect([isSupportedAppVersion(other), isNewerAppVersion(other)]).toEqual([isSupported, isNewer]);
});
