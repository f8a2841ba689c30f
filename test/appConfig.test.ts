function loadConfig(BUILD_NUMBER: string) {
  jest.resetModules();
  const values = jest.requireActual('../environments/load').loadEnvironment('sandbox');
  jest.doMock('../environments/load', () => ({ loadEnvironment: () => ({ ...values, BUILD_NUMBER }) }));
  return require('../app.config');
}

it('numbers both builds as the environment says', () => {
  expect(loadConfig('412')).toMatchObject({ ios: { buildNumber: '412' }, android: { versionCode: 412 } });
});

it.each(['', '0', '1.2'])('refuses the build number "%s"', (buildNumber) => {
  expect(() => loadConfig(buildNumber)).toThrow('BUILD_NUMBER must be a positive whole number');
});

it("keeps Android's window light in dark mode", async () => {
  const config = loadConfig('1');
  const { mods } = config.plugins
    .filter((plugin: unknown) => typeof plugin === 'function')
    .reduce((result: object, plugin: (config: object) => object) => plugin(result), config);
  const style = [{ $: { name: 'AppTheme', parent: 'Theme.AppCompat.DayNight.NoActionBar' } }];
  const { modResults } = await mods.android.styles({ modRequest: {}, modResults: { resources: { style } } });
  expect(modResults.resources.style[0].$.parent).toBe('Theme.AppCompat.Light.NoActionBar');
});

it.each<[string, 'development' | 'production', string, boolean]>([
  ['export:embed --platform ios', 'production', 'sandbox', true],
  ['export:embed --platform ios', 'production', '412', false],
  ['run:android --variant release', 'production', 'sandbox', true],
  ['run:ios', 'development', 'sandbox', false],
  // The tests' own builds.
  ['export:embed --platform web', 'production', 'sandbox', false],
  ['export --platform ios', 'production', 'sandbox', false],
])('with "expo %s" in %s for the build "%s", fails: %s', (command, mode, BUILD, fails) => {
  jest.resetModules();
  jest.doMock('../environments/load', () => ({ loadEnvironment: () => ({ BUILD }) }));
  const getDefaultConfig = () => ({ transformer: {}, resolver: {}, serializer: {}, server: {} });
  jest.doMock('expo/metro-config', () => ({ getDefaultConfig }));
  jest.replaceProperty(process, 'argv', ['node', 'expo', ...command.split(' ')]);
  jest.replaceProperty(process.env, 'NODE_ENV', mode);
  const load = () => require('../metro.config');
  if (fails) expect(load).toThrow('Set ORV_ENVIRONMENT=release');
  else expect(load).not.toThrow();
});
