import type { AuthStrategyBuilder } from './Client';
import { CookieAuthentication } from './core/webAuth/CookieAuthentication';
import { GenericAuthentication } from './core/webAuth/GenericAuthentication';
import { JwtAuthentication } from './core/webAuth/JwtAuthentication';
import { NullAuthentication } from './core/webAuth/NullAuthentication';
import { JWTMobile } from './JWTMobile';

type Settings<Strategy extends abstract new (...args: never) => unknown> =
  ConstructorParameters<Strategy> extends [api: unknown, ...infer Rest] ? Rest : never;

/**
 * The authentication strategies. Each takes its settings and returns a value for the `authStrategy` option.
 */
export const AuthStrategy = {
  JWTMobile,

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
