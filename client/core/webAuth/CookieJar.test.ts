import { type Cookie, CookieJar } from './CookieJar';

const jar = (header: string) => CookieJar.fromCookieHeader(header);

it.each<[string, Cookie | undefined]>([
  [
    'WC_AUTHENTICATION_123=123%2cabc; Path=/; Max-Age=3600',
    { name: 'WC_AUTHENTICATION_123', value: '123%2cabc', options: { Path: '/', 'Max-Age': 3600 } },
  ],
  ['a=b=c', { name: 'a', value: 'b=c', options: {} }],
  ['a=', { name: 'a', value: '', options: {} }],
  ['a', undefined],
  [' =b; Path=/', undefined],
  [
    'a=1; Secure; HttpOnly=yes; Domain=; Partitioned; =x; Max-Age=soon; path=/a; Path=/b; SameSite=Lax; Path=/c',
    {
      name: 'a',
      value: '1',
      options: { Secure: true, HttpOnly: true, path: '/a', Path: '/c', SameSite: 'Lax' },
    },
  ],
])('reads %p', (text, cookie) => {
  expect(CookieJar.cookieFromString(text)).toEqual(cookie);
});

it('writes what it reads', () => {
  const text = 'a=1;Path=/;Secure=true;Max-Age=0';
  const cookies = CookieJar.fromSetCookieHeaders([text, 'no cookie']);
  const document = { cookie: '' };
  cookies.toDocumentCookie(document);
  expect(document.cookie).toBe(text);
  expect(cookies.toCookieHeader()).toBe('a=1');
  expect(CookieJar.fromSetCookieHeaders(text)).toEqual(cookies);
  expect(CookieJar.fromArrayOfObjects(cookies.toArrayOfObjects())).toEqual(cookies);
  expect(CookieJar.fromCookieParser({ a: '1', b: '2' })).toEqual(CookieJar.fromDocumentCookie('a=1; b=2;'));
});

it('returns a new jar instead of mutating', () => {
  const cookies = jar('a=1;b=1');
  const changed = {
    with: cookies.with('a', '2'),
    without: cookies.without('a'),
    merge: cookies.merge(jar('b=2;c=2')),
    pick: jar('ab=1;b=1;a=1').pick(['b', /^a./]),
  };
  expect(Object.entries(changed).map(([name, result]) => [name, result.toCookieHeader()])).toEqual([
    ['with', 'b=1;a=2'],
    ['without', 'b=1'],
    ['merge', 'a=1;b=2;c=2'],
    ['pick', 'ab=1;b=1'],
  ]);
  expect(cookies.toCookieHeader()).toBe('a=1;b=1');
  expect([cookies.isEmpty(), new CookieJar().isEmpty()]).toEqual([false, true]);
});

it('deletes a cookie with an expired one', () => {
  const expired = CookieJar.expiredCookie('a', 'shop.example', '/');
  expect(CookieJar.cookieToStringWithOptions(expired)).toMatch(
    /^a=DEL;Domain=shop.example;Path=\/;Expires=\w{3}, (31 Jan|01 Feb) 1940 \d\d:\d\d:\d\d GMT$/,
  );
});
