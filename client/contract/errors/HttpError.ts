import type { HttpConfig, HttpResponse } from '../registry/http';

export interface HttpErrorMetadata {
  /** Absent for a request that went past the pipeline. */
  requestId: string | undefined;
  /** The error's name in the response body, else that of the transport's own failure. */
  name: string;
  message: string;
}

/** A call that failed, as the transport saw it; the pipeline makes a typed error of it. */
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
