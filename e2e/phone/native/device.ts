import type { Phone } from '../../preparation';
import type { Engine } from './engine';
import type { Network } from './network';

/** What the native modules are built on. */
export interface Device {
  os: Phone['os'];
  engine: Engine;
  network: Network;
  /** Where the bundle was loaded from. */
  bundleUrl: string;
  storage: { plain: Record<string, string>; secure: Record<string, string> };
}

/** Stand-ins by module name, under the name of the package whose native code they replace. */
export type ModulesByPackage = Record<string, Record<string, object>>;

/** Creates modules that libraries look up, but that no test calls. Calling one throws, as for any method left out. */
export const unused = (...names: string[]) => Object.fromEntries(names.map((name) => [name, {}]));

/** Creates methods whose effect only a real phone would show. */
export const noOps = (...names: string[]) =>
  Object.fromEntries(names.map((name) => [name, name.endsWith('Async') ? async () => {} : () => {}]));
