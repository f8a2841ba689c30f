/** The parameters by name; one that is given more than once holds a list. */
export type UrlQuery = Partial<Record<string, string | string[]>>;

export interface UrlParts {
  /** Such as "https"; undefined if the URL has none. */
  scheme: string | undefined;
  /** Absent for a bare path. */
  hostName: string | undefined;
  pathName: string;
  /** The path name with the query. */
  path: string;
  /** Includes the "#"; empty if there is no fragment. */
  fragment: string;
  query: UrlQuery;
}

const ANY_HOST = 'https://any.invalid';

/** Parses a link as a browser would. Never throws: an unparsable text yields empty parts. */
export function parseUrl(text: string): UrlParts {
  const absolute = read(text);
  const url = absolute ?? read(text, ANY_HOST);
  if (!url) {
    return { scheme: undefined, hostName: undefined, pathName: '', path: '', fragment: '', query: {} };
  }
  const { hostname, origin, pathname: pathName, search, hash: fragment, searchParams } = url;
  return {
    scheme: absolute?.protocol.slice(0, -1),
    hostName: origin === ANY_HOST ? undefined : hostname || undefined,
    pathName,
    path: pathName + search,
    fragment,
    query: toQuery(searchParams),
  };
}

function read(text: string, base?: string): URL | undefined {
  try {
    return new URL(text, base);
  } catch {
    return undefined;
  }
}

function toQuery(params: URLSearchParams): UrlQuery {
  // One pass: `getAll` for each name would let a link with thousands of parameters freeze the app.
  const query = new Map<string, string | string[]>();
  for (const [name, value] of params) {
    const known = query.get(name);
    if (Array.isArray(known)) known.push(value);
    else query.set(name, known === undefined ? value : [known, value]);
  }
  return Object.fromEntries(query);
}

/** Returns a parameter's value, or the first if there are several. */
export const sanitizeQueryValue = (value: string | string[] | undefined): string | undefined =>
  Array.isArray(value) ? value[0] : value;
