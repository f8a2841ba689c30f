import { buildConfig } from '@/platform/runtime/buildConfig';
import { AppConfigService } from './AppConfigService';
import { ReferenceKey } from './ReferenceKey';
import { RIRI_URL } from './RIRI_URL';

jest.mock('@/platform/runtime/buildConfig', () => ({
  buildConfig: jest.fn(jest.requireActual('@/platform/runtime/buildConfig').buildConfig),
}));

it.each([
  ['release', false],
  ['Release', false],
  ['release ', true],
  ['debug', true],
  ['', true],
  [undefined, true],
])('takes the mode %j for a debug build: %s', (mode, expected) => {
  jest.isolateModules(() => {
    jest.requireMock('@/platform/runtime/buildConfig').buildConfig.mockReturnValueOnce(mode);
    expect(require('./isDebugMode').isDebugMode).toBe(expected);
  });
});

it('has a link for every key that screens ask for', () => {
  const keys = Object.keys(AppConfigService.defaultReferences);
  expect(keys).toEqual(expect.arrayContaining(Object.values(ReferenceKey)));
  expect(keys).toHaveLength(24);
  expect(RIRI_URL).toBe(`${AppConfigService.defaultSource}${buildConfig('RIRI_URL_SUFFIX')}`);
});
