import { FetchHttpClient, type FetchSettings } from './FetchHttpClient';

/** For browser clients: the browser's cookies stay at home unless the settings say otherwise. */
export class SecondaryHttpClient extends FetchHttpClient {
  constructor(settings: FetchSettings) {
    super({ ...settings, credentials: settings.credentials ?? 'omit' });
  }
}
