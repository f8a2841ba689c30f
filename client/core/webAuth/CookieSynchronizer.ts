import { type CookieDocument, CookieJar } from './CookieJar';
import { proxiedCookies } from './CookieToken';

export interface CookieSynchronizerOptions {
  /** For cookies that have none of their own. */
  cookieDomain?: string;
  cookiePath?: string;
  /** Give every cookie `cookieDomain`, or none when that is absent. */
  changeDomainToCurrentOrigin?: boolean;
  /** For pages that come over plain HTTP. */
  clearSecureFlag?: boolean;
}

/** Reads and writes those cookies of a browser's document that concern the API. */
export class CookieSynchronizer {
  static readonly RELEVANT_COOKIES = [...proxiedCookies, 'JSESSIONID'];

  constructor(
    private readonly document: CookieDocument,
    private readonly options: CookieSynchronizerOptions,
  ) {}

  getCookies(): CookieJar {
    return CookieJar.fromDocumentCookie(this.document.cookie).pick(CookieSynchronizer.RELEVANT_COOKIES);
  }

  applyUpdatedCookies(jar: CookieJar): void {
    const { cookieDomain, cookiePath, changeDomainToCurrentOrigin, clearSecureFlag } = this.options;
    jar
      .pick(CookieSynchronizer.RELEVANT_COOKIES)
      .map(({ options, ...cookie }) => ({
        ...cookie,
        options: {
          ...options,
          Domain: changeDomainToCurrentOrigin ? cookieDomain : (options.Domain ?? cookieDomain),
          Secure: clearSecureFlag ? undefined : options.Secure,
          Path: options.Path ?? cookiePath,
        },
      }))
      .toDocumentCookie(this.document);
  }
}
