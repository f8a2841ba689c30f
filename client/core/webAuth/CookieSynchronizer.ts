import { type CookieDocument, CookieJar } from './CookieJar';
import { proxiedCookies } from './CookieToken';

export interface CookieSynchronizerOptions {
  /** The domain for cookies that have none. */
  cookieDomain?: string;
  cookiePath?: string;
  /** Sets every cookie's domain to `cookieDomain`, or removes it when that is absent. */
  changeDomainToCurrentOrigin?: boolean;
  /** For pages served over plain HTTP. */
  clearSecureFlag?: boolean;
}

/** Reads and writes the API's cookies in a browser's document. */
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
