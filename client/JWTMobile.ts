import type { AuthStrategyBuilder, Client } from './Client';
import { InMemoryPricingStateStorage } from './core/identity/InMemoryPricingStateStorage';
import { JwtMobileAuthentication } from './core/identity/JwtMobileAuthentication';
import type { PricingStateStorage } from './core/identity/PricingStateStorage';
import { TemporaryUserStateRepository } from './core/identity/TemporaryUserStateRepository';
import type { UserStateRepository } from './core/identity/UserStateRepository';

/** The client that phones use. A login by code creates a second one. */
export interface MobileClient extends Client<JwtMobileAuthentication<MobileClient>> {}

/**
 * For phones: the identity is kept in secure storage, and logins renew automatically. It has its own file, so that the app
 * doesn't carry the strategies for browsers.
 */
export const JWTMobile =
  (
    userStateRepository: UserStateRepository,
    pricingStateStorage: PricingStateStorage,
  ): AuthStrategyBuilder<JwtMobileAuthentication<MobileClient>> =>
  (api, createNewClient, logger, performanceTracker, cartWatcher) =>
    new JwtMobileAuthentication(
      api,
      userStateRepository,
      pricingStateStorage,
      // Acts for the account behind a one-time code, which might never become this device's user.
      () => createNewClient(JWTMobile(new TemporaryUserStateRepository(), new InMemoryPricingStateStorage())),
      logger,
      performanceTracker,
      cartWatcher,
    );
