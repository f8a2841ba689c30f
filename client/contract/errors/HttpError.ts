import type { HttpConfig, HttpResponse } from '../registry/http';

export interface HttpErrorMetadata {
  /** Absent for a request that bypassed the pipeline. */
  requestId: string | undefined;
  /** The error name from the response body, or else the name of the transport's own error. */
  name: string;
  message: string;
}

/** A failed call, as the transport saw it. The pipeline converts it to a typed error. */
export class HttpError extends Error {
  override readonly name: string;

  constructor(
    readonly response: HttpResponse | undefined,
    readonly config: HttpConfig | undefined,
    readonly metadata: HttpErrorMetadata,
    name = 'HTTPError',
    message = 'Error occured during an api call.',
  ) {
    super(message);
    this.name = name;
  }
}
