import { parseUrl } from './parseUrl';
import { constructUri, getSecureUrl, resolveImageUrlAttr, resolveUrl, stripUrlParameters } from './urlUtils';

const shop = 'https://www.orv-shop.example';

it.each([
  ['/web/StoreLocatorView', undefined, '/web/StoreLocatorView'],
  [shop, 'www.orv-shop.example', '/'],
  ['https://WWW.ORV-SHOP.example:8443/p/a/1#top', 'www.orv-shop.example', '/p/a/1'],
  ['//evil.example/p/a/1', 'evil.example', '/p/a/1'],
  ['/\\evil.example/p/a/1', 'evil.example', '/p/a/1'],
  ['https:/evil.example/p/a/1', 'evil.example', '/p/a/1'],
  ['https://www.orv-shop.example@evil.example/', 'evil.example', '/'],
  ['https://no host/p/a/1', undefined, ''],
  ['javascript:alert(1)', undefined, 'alert(1)'],
  ['', undefined, '/'],
])('reads the host and the path of "%s" as a browser does', (url, hostName, pathName) => {
  expect(parseUrl(url)).toMatchObject({ hostName, pathName });
});

it('reads the query as a form, broken escapes as they are', () => {
  expect(parseUrl('/web/x?a=1+OR+2&b=%7C&c=50%&b=2#gas')).toMatchObject({
    path: '/web/x?a=1+OR+2&b=%7C&c=50%&b=2',
    fragment: '#gas',
    query: { a: '1 OR 2', b: ['|', '2'], c: '50%' },
  });
});

it.each([
  ['https://media.example/a.png', 'https://media.example/a.png'],
  ['//media.example/a.png', 'https://media.example/a.png'],
  ['/a.png', `${shop}/a.png`],
  ['a.png', `${shop}/a.png`],
  ['javascript:alert(1)', `${shop}/javascript:alert(1)`],
  ['tel:+19195550142', `${shop}/tel:+19195550142`],
  ['/\\evil.example', `${shop}/\\evil.example`],
  ['/a?next=https://media.example', `${shop}/a?next=https://media.example`],
  [' HTTPS:/media.example/a.png', ' HTTPS:/media.example/a.png'],
  ['orvmobile://product/1', 'orvmobile://product/1'],
  ['file:///a.png', `${shop}/file:///a.png`],
  ['javascript:/media.example', `${shop}/javascript:/media.example`],
  ['data:image/png;base64,AAAA', `${shop}/data:image/png;base64,AAAA`],
])('makes "%s" the full address %s', (url, address) => {
  expect(resolveUrl(url)).toBe(address);
});

it('resolves a picture without parsing its address, which is slow on a phone', () => {
  const parse = jest.spyOn(globalThis, 'URL');
  resolveUrl('https://media.example/a.png');
  expect(parse).not.toHaveBeenCalled();
  parse.mockRestore();
});

it('joins a path to another base, makes addresses secure and cuts off their parameters', () => {
  expect(resolveUrl('/a', 'https://media.example/')).toBe('https://media.example/a');
  expect(constructUri('')).toBeUndefined();
  expect(resolveImageUrlAttr({ id: 1, image: '/a.png' })).toEqual({ id: 1, image: `${shop}/a.png` });
  expect(getSecureUrl('http://media.example/?next=http://b')).toBe('https://media.example/?next=http://b');
  expect(getSecureUrl('/a')).toBe('/a');
  expect(stripUrlParameters('/a?b=1?c')).toBe('/a');
  expect(stripUrlParameters('/a')).toBe('/a');
});
