import { BaseError } from './BaseError';
import { ErrorNames } from './ErrorNames';

/** The one error that says that the device can't reach the internet. */
export class NetworkUnreachableError extends BaseError {
  /** The failure that was seen. */
  readonly data: unknown;

  constructor({ message = 'Network Unreachable Error', data }: { message?: string; data?: unknown } = {}) {
    super({ name: ErrorNames.NETWORK_UNREACHABLE_ERROR, message });
    this.data = data;
  }
}
