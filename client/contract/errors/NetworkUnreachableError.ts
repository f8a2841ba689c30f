import { BaseError } from './BaseError';
import { ErrorNames } from './ErrorNames';

/** The error for a device that can't reach the internet. */
export class NetworkUnreachableError extends BaseError {
  /** The underlying failure. */
  readonly data: unknown;

  constructor({ message = 'Network Unreachable Error', data }: { message?: string; data?: unknown } = {}) {
    super({ name: ErrorNames.NETWORK_UNREACHABLE_ERROR, message });
    this.data = data;
  }
}
