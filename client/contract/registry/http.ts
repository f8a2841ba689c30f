/** Types of one request and its answer; errors carry them. */
export type HttpMethod = 'GET' | 'POST' | 'DELETE' | 'PUT' | 'PATCH';

/** Headers by name; one without a value is not sent. */
export type HttpHeaders = Record<string, string | null | undefined>;

/** The description of one request. */
export interface HttpConfig {
  method?: HttpMethod;
  /** Path relative to the base URL, path values put in. */
  url?: string;
  /** Read by the transports alone; requests through the pipeline leave it out. */
  baseURL?: string;
  /** Query values; records and lists may nest. */
  params?: object;
  /** Sent as JSON. */
  data?: unknown;
  headers?: HttpHeaders;
  /** A success must carry JSON; true when absent. */
  expectJson?: boolean;
  /** Keeps the pipeline from repeating the request. */
  disableRetry?: boolean;
  /** Milliseconds after which an attempt fails as if the connection were lost; no limit when absent. */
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
