import { existsSync } from 'node:fs';
import { dependencies } from '../../../package.json';
import type { Device, ModulesByPackage } from './device';
import type { ReportFault } from './engine';
import { asExpoModule, createExpoModules, expoCore } from './expoModules';
import { createReactNativeModules } from './reactNativeModules';

/** Libraries look for these, and work without them. */
const optional = new Set([
  // React Native looks up the iOS modules on Android, and vice versa.
  ...[
    'DialogManagerAndroid',
    'IntentAndroid',
    'LinkingManager',
    'PermissionsAndroid',
    'NativeAnimatedModule',
    'NativeAnimatedTurboModule',
    'SoundManager',
    'AccessibilityInfo',
    'AccessibilityManager',
    'ModalManager',
    'KeyboardObserver',
    'DeviceEventManager',
  ],
  // Legacy or alternative names of modules that are provided.
  ...['NativeModulesProxy', 'NativeUnimoduleProxy', 'PlatformLocalStorage', 'RNC_AsyncSQLiteDBStorage'],
  // Tools that the app doesn't use.
  ...[
    'EXDevLauncher',
    'ExpoGo',
    'ExpoUpdates',
    'ExpoObserve',
    'ExpoAppMetrics',
    'NativePerformanceCxx',
    'FrameRateLogger',
  ],
  // Development builds only.
  ...[
    'DevLoadingView',
    'ExpoModulesCoreJSLogger',
    'ReactDevToolsRuntimeSettingsModule',
    'ReactDevToolsSettingsManager',
  ],
]);

/** As in a native build, only the packages that package.json names and the folders of `modules/` bring theirs. */
const link = (modules: ModulesByPackage) =>
  Object.entries(modules)
    .filter(([packageName]) => packageName in dependencies || existsSync(`modules/${packageName}`))
    .flatMap(([, standIns]) => Object.entries(standIns));

/** Returns the globals through which a bundle finds native modules. Asking for a missing one is a fault, even if caught. */
export function linkModules(device: Device, reportFault: ReportFault) {
  const reactNative = new Map(link(createReactNativeModules(device)));
  const expo = new Map(
    link(createExpoModules(device)).map(([name, standIn]) => [name, asExpoModule(name, standIn)]),
  );
  const registry = (modules: Map<string, object>) =>
    new Proxy(
      {},
      {
        get(_, name) {
          if (typeof name === 'symbol') return undefined;
          const isKnown = reactNative.has(name) || expo.has(name) || optional.has(name);
          if (!isKnown) reportFault(`Missing native module: ${name}`);
          return modules.get(name);
        },
      },
    );
  return { nativeModuleProxy: registry(reactNative), expo: { ...expoCore, modules: registry(expo) } };
}
