import { Api } from '@client/core/http/Api';
import { NetworkStateService } from '@client/core/http/NetworkStateService';
import { NoopNetworkStateSource } from '@client/core/http/NoopNetworkStateSource';
import { PrimaryHttpClient } from '@client/core/http/PrimaryHttpClient';
import { NoopLogger } from '@client/core/logger/NoopLogger';
import { ServerStatusService } from '@client/services/customer/ServerStatusService';
import { RIRI_URL } from '../config/RIRI_URL';

const api = new Api(
  { apiBase: RIRI_URL },
  {},
  new NetworkStateService(new NoopNetworkStateSource()),
  (settings) => new PrimaryHttpClient(settings),
  new NoopLogger(),
);

/** The app's one way to its backend. */
export const APIClient = { serverStatus: new ServerStatusService(api) };
