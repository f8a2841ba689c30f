import { Client, type ClientOptions } from '@client/Client';
import type { HttpClientFactory } from '@client/core/http/HttpClient';
import { PrimaryHttpClient } from '@client/core/http/PrimaryHttpClient';
import { InMemoryPricingStateStorage } from '@client/core/identity/InMemoryPricingStateStorage';
import type { LoggerService } from '@client/core/logger/LoggerService';
import { NoopLogger } from '@client/core/logger/NoopLogger';
import { JWTMobile, type MobileClient } from '@client/JWTMobile';
import { NetworkStateSourceImpl } from '@/platform/device/NetworkStateSourceImpl';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { RIRI_URL } from '../config/RIRI_URL';
import { DeviceInfoService } from './DeviceInfoService';
import { logger } from './logger';
import { PerformanceTracker } from './PerformanceTracker';
import { UserStateRepositoryImpl } from './UserStateRepositoryImpl';

type Replaceable = Pick<ClientOptions<MobileClient['auth']>, 'clientFactory' | 'logger'>;

function createClient(replaced?: Replaceable): MobileClient {
  const { clientInfo, userAgent, bundleId } = DeviceInfoService;
  return new Client({
    api: {
      apiBase: RIRI_URL,
      deviceInformation: clientInfo,
      userAgent,
      bundleIdentifier: bundleId,
      // In the preview the browser sets the headers that a phone has to send explicitly.
      isBrowserClient: process.env.EXPO_OS === 'web',
      useLogger: true,
    },
    authStrategy: JWTMobile(UserStateRepositoryImpl, new InMemoryPricingStateStorage()),
    clientFactory: (settings) => new PrimaryHttpClient(settings),
    paymentService: { baseUrl: buildConfig('CYBERSOURCE_BASE_URL') ?? '' },
    shareRequests: {
      cart: { getLightCart: true, getPartialOrderItems: true },
      garage: { getGarage: true },
      savedForLater: { getSavedForLater: true },
      store: { getDefaultStoreId: true },
      velmora: { getProfile: true },
    },
    performanceTracker: PerformanceTracker,
    networkStateSource: NetworkStateSourceImpl,
    ...replaced,
  });
}

let client: MobileClient | undefined;

function getClient(): MobileClient {
  if (!client) {
    client = createClient();
    logger.setTarget(client.api.logger as LoggerService);
  }
  return client;
}

/** For tests: creates a new client that uses this transport and doesn't log. */
export function replaceTransport(clientFactory: HttpClientFactory): void {
  client = createClient({ clientFactory, logger: new NoopLogger() });
}

/**
 * The app's only access to its backend, with one service per area, such as `APIClient.cart`. It is created on
 * first use, because it then listens to the network and sends its log every minute.
 */
export const APIClient = new Proxy({} as MobileClient, {
  get: (_, name: keyof MobileClient) => getClient()[name],
});
