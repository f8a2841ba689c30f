import { Logger } from './Logger';

/** Drops everything. */
export class NoopLogger extends Logger {
  log(): void {}
}
