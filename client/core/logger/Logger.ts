import { describeError, isError, type LogError } from './describeError';

type LogLevel = 'debug' | 'info' | 'warn' | 'error';

export interface LogEntry {
  logLevel: LogLevel;
  message: string;
  info?: Record<string, unknown>;
  error?: LogError;
}

/**
 * The base of all loggers. The message may be followed by an error, a details object, or both, in any order.
 */
export abstract class Logger {
  abstract log(entry: LogEntry): void;

  debug(message: string, ...values: unknown[]): void {
    this.log({ logLevel: 'debug', message, ...sortValues(values) });
  }

  info(message: string, ...values: unknown[]): void {
    this.log({ logLevel: 'info', message, ...sortValues(values) });
  }

  warn(message: string, ...values: unknown[]): void {
    this.log({ logLevel: 'warn', message, ...sortValues(values) });
  }

  error(message: string, ...values: unknown[]): void {
    this.log({ logLevel: 'error', message, ...sortValues(values) });
  }
}

function sortValues(values: unknown[]): Pick<LogEntry, 'info' | 'error'> {
  const sorted: Pick<LogEntry, 'info' | 'error'> = {};
  for (const value of values) {
    if (isError(value)) sorted.error = describeError(value);
    else if (isRecord(value)) sorted.info = { ...sorted.info, ...value };
    // Anything can be thrown, so a caught value may be a plain string.
    else if (value !== undefined) sorted.info = { ...sorted.info, value };
  }
  return sorted;
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
