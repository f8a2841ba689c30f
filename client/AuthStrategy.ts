import type { Client } from './Client';
import type { Api } from './core/http/Api';
import type { AuthInterface } from './core/identity/AuthInterface';
import type { CartWatcherService } from './core/identity/CartWatcherService';
import { InMemoryPricingStateStorage } from './core/identity/InMemoryPricingStateStorage';
import { JwtMobileAuthentication } from './core/identity/JwtMobileAuthentication';
import type { PricingStateStorage } from './core/identity/PricingStateStorage';
import { TemporaryUserStateRepository } from './core/identity/TemporaryUserStateRepository';
import type { UserStateRepository } from './core/identity/UserStateRepository';
import type { Logger } from './core/logger/Logger';
import type { PerformanceTrackerInterface } from './core/logger/PerformanceTrackerInterface';
import { CookieAuthentication } from './core/webAuth/CookieAuthentication';
import { GenericAuthentication } from './core/webAuth/GenericAuthentication';
import { JwtAuthentication } from './core/webAuth/JwtAuthentication';
import { NullAuthentication } from './core/webAuth/NullAuthentication';

type Settings<Strategy extends abstract new (...args: never) => unknown> =
  ConstructorParameters<Strategy> extends [api: unknown, ...infer Rest] ? Rest : never;

/** Creates the authentication for a client under construction. The client calls it once. */
export type AuthStrategyBuilder<Auth extends AuthInterface> = (
  api: Api,
  /** Creates a client with the same options as this one, optionally with another auth strategy. */
  createNewClient: (authStrategy?: AuthStrategyBuilder<Auth>) => Client<Auth>,
  logger: Logger,
  performanceTracker: PerformanceTrackerInterface,
  cartWatcher: CartWatcherService,
) => Auth;

/** The client that phones use. A login by code creates a second one. */
export interface MobileClient extends Client<JwtMobileAuthentication<MobileClient>> {}

/**
 * The authentication strategies. Each takes its settings and returns a value for the `authStrategy` option.
 */
export const AuthStrategy = {
  /** For phones: the identity is kept in secure storage, and logins renew automatically. */
  JWTMobile:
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
        () =>
          createNewClient(
            AuthStrategy.JWTMobile(new TemporaryUserStateRepository(), new InMemoryPricingStateStorage()),
          ),
        logger,
        performanceTracker,
        cartWatcher,
      ),

  /** For browsers and servers that keep a token themselves. */
  JWTBased:
    (...settings: Settings<typeof JwtAuthentication>): AuthStrategyBuilder<JwtAuthentication> =>
    (api) =>
      new JwtAuthentication(api, ...settings),

  /** For programs that never request user data. */
  NullAuthentication: (): AuthStrategyBuilder<NullAuthentication> => (api) => new NullAuthentication(api),

  /** For pages that share the web site's cookies. */
  cookieBased:
    (...settings: Settings<typeof CookieAuthentication>): AuthStrategyBuilder<CookieAuthentication> =>
    (api) =>
      new CookieAuthentication(api, ...settings),

  /** For anonymous visitors with a cookie token. */
  genericOnly:
    (...settings: Settings<typeof GenericAuthentication>): AuthStrategyBuilder<GenericAuthentication> =>
    (api) =>
      new GenericAuthentication(api, ...settings),
};
