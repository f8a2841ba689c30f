/** A cookie's attributes, in the order they are written. Unlisted ones are allowed and hold strings. */
export interface CookieOptions {
  Expires?: string;
  'Max-Age'?: number;
  Domain?: string;
  Path?: string;
  Secure?: boolean;
  HttpOnly?: boolean;
  SameSite?: string;
  [attribute: string]: string | number | boolean | undefined;
}

export interface Cookie {
  name: string;
  /** The raw value: neither decoded nor unquoted. */
  value: string;
  options: CookieOptions;
}

/** The part of a browser's `document` in use: reading returns all cookies, assigning sets or deletes one. */
export interface CookieDocument {
  cookie: string;
}

/** An immutable, ordered collection of cookies. Operations that change it return a new jar. */
export class CookieJar {
  constructor(private readonly cookies: readonly Cookie[] = []) {}

  isEmpty(): boolean {
    return this.cookies.length === 0;
  }

  get(name: string): Cookie | undefined {
    return this.find((cookie) => cookie.name === name);
  }

  find(test: (cookie: Cookie) => boolean): Cookie | undefined {
    return this.cookies.find(test);
  }

  filter(test: (cookie: Cookie) => boolean): CookieJar {
    return new CookieJar(this.cookies.filter(test));
  }

  map(transform: (cookie: Cookie) => Cookie): CookieJar {
    return new CookieJar(this.cookies.map(transform));
  }

  without(name: string): CookieJar {
    return this.filter((cookie) => cookie.name !== name);
  }

  /** Adds a cookie at the end, even when it replaces another. */
  with(name: string, value: string, options: CookieOptions = {}): CookieJar {
    return this.merge(new CookieJar([{ name, value, options }]));
  }

  /** Appends the other jar's cookies, replacing those of the same name. */
  merge(other: CookieJar): CookieJar {
    const kept = this.cookies.filter(({ name }) => !other.get(name));
    return new CookieJar([...kept, ...other.cookies]);
  }

  pick(names: readonly (string | RegExp)[]): CookieJar {
    return this.filter((cookie) =>
      names.some((name) => (typeof name === 'string' ? name === cookie.name : name.test(cookie.name))),
    );
  }

  toArrayOfStrings(): string[] {
    return this.cookies.map(CookieJar.cookieToStringWithoutOptions);
  }

  toArrayOfObjects(): Cookie[] {
    return this.cookies.map(({ name, value, options }) => ({ name, value, options }));
  }

  toCookieHeader(): string {
    return this.toArrayOfStrings().join(';');
  }

  toDocumentCookie(document: CookieDocument): void {
    for (const cookie of this.cookies) document.cookie = CookieJar.cookieToStringWithOptions(cookie);
  }

  static fromSetCookieHeaders(headers: string | readonly string[]): CookieJar {
    return CookieJar.fromArrayOfStrings(typeof headers === 'string' ? [headers] : headers);
  }

  static fromCookieHeader(header: string): CookieJar {
    return CookieJar.fromArrayOfStrings(header.split(';'));
  }

  static fromDocumentCookie(cookie: string): CookieJar {
    return CookieJar.fromCookieHeader(cookie);
  }

  /** Parses cookie strings, and drops the invalid ones. */
  static fromArrayOfStrings(texts: readonly string[]): CookieJar {
    return new CookieJar(texts.map(CookieJar.cookieFromString).filter((cookie) => cookie !== undefined));
  }

  static fromArrayOfObjects(
    cookies: readonly { name: string; value: string; options?: CookieOptions | null }[],
  ): CookieJar {
    return new CookieJar(
      cookies.map(({ name, value, options }) => ({ name, value, options: options ?? {} })),
    );
  }

  /** Builds a jar from names and values, as a server's cookie parser returns them. */
  static fromCookieParser(values: Record<string, string>): CookieJar {
    return new CookieJar(Object.entries(values).map(([name, value]) => ({ name, value, options: {} })));
  }

  /** Returns an expired cookie, which deletes the one of the same name. */
  static expiredCookie(name: string, domain?: string, path?: string): Cookie {
    const options = {
      ...(domain && { Domain: domain }),
      ...(path && { Path: path }),
      Expires: new Date(1940, 1, 1).toUTCString(),
    };
    return { name, value: 'DEL', options };
  }

  static cookieToStringWithoutOptions({ name, value }: Cookie): string {
    return `${name}=${value}`;
  }

  static cookieToStringWithOptions(cookie: Cookie): string {
    const options = Object.entries(cookie.options)
      .filter(([, value]) => value !== undefined)
      .map(([key, value]) => `${key}=${value}`);
    return [CookieJar.cookieToStringWithoutOptions(cookie), ...options].join(';');
  }

  static cookieFromString(text: string): Cookie | undefined {
    const [first, ...attributes] = text.split(';').map(splitPart);
    if (!first?.key || first.value === undefined) return undefined;

    const options: CookieOptions = {};
    for (const { key, value } of attributes) {
      const isFlag = key === 'Secure' || key === 'HttpOnly';
      if (isFlag && value !== '') options[key] = true;
      else if (key === 'Max-Age' && value) {
        const seconds = Number.parseInt(value, 10);
        if (!Number.isNaN(seconds)) options[key] = seconds;
      } else if (key && value) options[key] = value;
    }
    return { name: first.key, value: first.value, options };
  }
}

/** Splits at "=". Without one the value is undefined, which differs from an empty value. */
function splitPart(part: string): { key: string; value: string | undefined } {
  const text = part.trim();
  const end = text.indexOf('=');
  return end < 0
    ? { key: text, value: undefined }
    : { key: text.slice(0, end).trim(), value: text.slice(end + 1) };
}
