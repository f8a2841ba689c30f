import { FetchHttpClient, type FetchSettings } from './FetchHttpClient';

/** For clients that are servers themselves. */
export class ServerHttpClient extends FetchHttpClient {
  constructor(settings: Omit<FetchSettings, 'credentials'>) {
    super(settings);
  }
}
