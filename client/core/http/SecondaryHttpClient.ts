import { FetchHttpClient, type FetchSettings } from './FetchHttpClient';

/** The transport for browser clients. It sends no cookies unless the settings say otherwise. */
export class SecondaryHttpClient extends FetchHttpClient {
  constructor(settings: FetchSettings) {
    super({ ...settings, credentials: settings.credentials ?? 'omit' });
  }
}
