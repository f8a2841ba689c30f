import { BaseError } from './BaseError';

/** An error that the API answered with, or one of the client's own that stands for an answer. */
export class RiriHttpError extends BaseError {
  readonly status: number;
  /** The answer's `data` as received; nothing has checked it. */
  readonly data: unknown;

  constructor({ status, data, ...base }: { status: number; data?: unknown; name: string; message?: string }) {
    super(base);
    this.status = status;
    this.data = data;
  }
}
