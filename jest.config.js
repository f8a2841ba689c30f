const preset = require('jest-expo/jest-preset');
const { loadEnvironment } = require('./environments/load');

process.env.EXPO_PUBLIC_BUILD_CONFIG = JSON.stringify(loadEnvironment('sandbox'));

const scripts = '\\.[jt]sx?$';
const [babelJest, babelOptions] = preset.transform[scripts];
const plugins = [require.resolve('./test/importAsRequire')];
const transform = { ...preset.transform, [scripts]: [babelJest, { ...babelOptions, plugins }] };

const aliases = {
  '^@/(.*)$': '<rootDir>/src/$1',
  '^@client/(.*)$': '<rootDir>/client/$1',
  '^@test/(.*)$': '<rootDir>/test/$1',
};

module.exports = {
  // Other jobs run alongside the tests, so a test may take much longer than it does alone.
  testTimeout: 60_000,
  projects: [
    {
      // The client library and the sandbox run without React Native, as they do elsewhere.
      displayName: 'node',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/{client,sandbox}/**/*.test.ts'],
      moduleNameMapper: aliases,
      transform,
      setupFilesAfterEnv: ['<rootDir>/test/failOnConsole.js'],
    },
    {
      displayName: 'app',
      preset: 'jest-expo',
      transform,
      testMatch: ['<rootDir>/{src,test}/**/*.test.{ts,tsx}'],
      moduleNameMapper: {
        ...aliases,
        // Jest would not transform the package's other build.
        '^lucide-react-native/icons/(.*)$': '<rootDir>/node_modules/lucide-react-native/dist/cjs/icons/$1.js',
      },
      setupFilesAfterEnv: [
        '<rootDir>/test/failOnConsole.js',
        '<rootDir>/test/likeHermes.js',
        '<rootDir>/test/endAnimations.js',
        '<rootDir>/test/keepRoles.js',
        '<rootDir>/test/letJestEnd.js',
      ],
      // React Native's promises run on it: one that a fake clock never releases would block all later ones
      // too.
      fakeTimers: { doNotFake: ['setImmediate'] },
      transformIgnorePatterns: [
        '/node_modules/(?!((jest-)?react-native|@react-native(-community)?/|expo|@expo/|@react-navigation/|@reduxjs/|react-redux|redux|immer|marked|@launchdarkly/react-native|@native-html/|stringify-entities|character-entities))',
      ],
    },
  ],
};
