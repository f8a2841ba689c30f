import { BaseError } from './BaseError';

/** An error that the API responded with, or one that the client raises in place of a response. */
export class RiriHttpError extends BaseError {
  readonly status: number;
  /** The response's `data` as received, not validated. */
  readonly data: unknown;

  constructor({ status, data, ...base }: { status: number; data?: unknown; name: string; message?: string }) {
    super(base);
    this.status = status;
    this.data = data;
  }
}
