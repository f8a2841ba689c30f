/** Types for a request and its response. Errors carry them. */
export type HttpMethod = 'GET' | 'POST' | 'DELETE' | 'PUT' | 'PATCH';

/** Headers by name; one without a value is not sent. */
export type HttpHeaders = Record<string, string | null | undefined>;

/** The description of one request. */
export interface HttpConfig {
  method?: HttpMethod;
  /** The path relative to the base URL, with its parameters filled in. */
  url?: string;
  /** Only the transports read this; requests through the pipeline omit it. */
  baseURL?: string;
  /** Query parameters. Objects and arrays may be nested. */
  params?: object;
  /** Sent as JSON. */
  data?: unknown;
  headers?: HttpHeaders;
  /** Keeps the request id out of logs and errors. A login's is made from the password. */
  hasSecretId?: boolean;
  /** Whether a successful response must be JSON. Defaults to true. */
  expectJson?: boolean;
  /** Stops the pipeline from retrying the request. */
  disableRetry?: boolean;
  /** Milliseconds after which an attempt fails as if the connection were lost. Defaults to a minute. */
  timeLimit?: number;
}

export interface HttpResponse<Data = unknown> {
  /** The parsed body, or its text. */
  data: Data;
  status: number;
  statusText: string;
  headers: Record<string, string>;
  /** The request as the transport sent it. */
  config: HttpConfig;
}
