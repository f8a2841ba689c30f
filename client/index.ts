/** The client library of the commerce API, for programs other than this app. */
export * from './contract/content/serverStatus';
export type { HttpConfig, HttpMethod, HttpResponse } from './contract/registry/http';
export { schemas } from './contract/registry/schemas';
export type { HttpClient } from './core/http/HttpClient';
export { PrimaryHttpClient } from './core/http/PrimaryHttpClient';
export { ServerStatusService } from './services/customer/ServerStatusService';
