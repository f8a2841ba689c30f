import { BaseError } from './BaseError';
import type { HttpErrorMetadata } from './HttpError';

export interface UnknownResponseData {
  request: { method: string; url: string; sdkRequestId: string };
  /** Absent when no response arrived. */
  response?: { statusCode: number; headers: Record<string, string>; body: unknown };
}

/** A response without a known error name, or no response at all. */
export class UnknownResponseError extends BaseError {
  /** The HTTP status, -1 without a response. */
  readonly status: number;

  constructor(
    message: string,
    readonly data: UnknownResponseData,
    readonly metadata: HttpErrorMetadata,
  ) {
    super({ name: 'UnknownResponseError', message });
    this.status = data.response?.statusCode ?? -1;
  }
}
