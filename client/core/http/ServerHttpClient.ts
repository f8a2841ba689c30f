import { FetchHttpClient, type FetchSettings } from './FetchHttpClient';

/** The transport for clients that run on a server. */
export class ServerHttpClient extends FetchHttpClient {
  constructor(settings: Omit<FetchSettings, 'credentials'>) {
    super(settings);
  }
}
