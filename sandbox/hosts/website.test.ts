/*
 * Tests the website over HTTP, in one sandbox that the tests share. Most of them go through read,
 * which reduces a response to plain values that can be compared as a whole. The last group checks
 * that the commerce API, on the same host, answers for its own paths.
 */
import { commerceApiUrl, websiteUrl } from '../addresses';
import { articlePath, articles } from '../seed/articles';
import { products } from '../seed/products';
import { basicProductRecord } from '../seed/products/productRecord';
import { readPictureSize } from './readPictureSize';
import { testHost } from './testHost';

/**
 * This registers hooks that start and stop the sandbox, so it belongs at the top level, and
 * requests work only once the tests run.
 */
const request = testHost();
const read = async (path: string) => {
  const response = await request(websiteUrl + path);
  return { status: response.status, type: response.headers.get('content-type'), text: await response.text() };
};

test('articles lead only to pages that exist', async () => {
  const pages = await Promise.all(articles.map((article) => read(articlePath(article))));
  const links = pages.flatMap(({ text }) =>
    [...text.matchAll(/href="(\/[^"]+)"/g)].map(([, link = '']) => link),
  );
  // Guards the loop below, which would pass without checking anything if the pattern found no
  // links.
  expect(links.length).toBeGreaterThan(articles.length);
  // The header and footer repeat their links on each page, so the set saves many requests.
  for (const link of new Set(links)) {
    // Comparing the link along with its status makes a failure name the broken link.
    expect([link, (await read(link)).status]).toEqual([link, 200]);
  }
});

test('the search finds articles, and shows the phrase as text', async () => {
  expect((await read('/r/search?q=Jump+starter')).text).toContain('/r/advice/how-to-jump-start-a-car');
  const { text } = await read('/r/search?q=%3Cscript%3Ealert(1)');
  expect(text).toContain('0 articles');
  expect(text).not.toContain('<script>alert');
});

// An unknown picture is still drawn and served with status 200, while an unknown page is a 404.
test.each([
  ['/sandbox-images/no/such/thing.jpg', 200, 'image/svg+xml'],
  ['/no-such-page', 404, 'text/html'],
])('%s', async (path, status, type) => {
  expect(await read(path)).toMatchObject({ status, type });
});

test('product pictures are bitmaps, the same from the cache', async () => {
  const first = await read('/sandbox-images/products/1/1.png');
  // The first byte of a PNG isn't valid UTF-8 and is read as one replacement character, which the
  // dot matches.
  expect(first).toMatchObject({ type: 'image/png', text: expect.stringMatching(/^.PNG/) });
  expect(await read('/sandbox-images/products/1/1.png')).toEqual(first);
});

test('a thumbnail is smaller than its picture', async () => {
  const [product] = products().map(basicProductRecord);
  const widthOf = async (url = '') => {
    const picture = await (await request(url)).arrayBuffer();
    return readPictureSize(Buffer.from(picture)).width;
  };
  // The widths also show that both files are real bitmaps, as readPictureSize reports 1280 for
  // formats it doesn't know.
  expect([await widthOf(product?.images[0]?.imageUrl), await widthOf(product?.thumbnail)]).toEqual([
    800, 320,
  ]);
});

test('pictures are drawn by their address', async () => {
  const { text } = await read('/sandbox-images/brands/kelmont.svg?size=2');
  expect(text).toContain('KELMONT');
});

// The second path looks like a picture, which the website would draw; here it must get the API's
// JSON error.
test.each(['/nothing', '/no/such/picture.png'])(
  'the commerce API on the same host refuses %s itself',
  async (path) => {
    const response = await request(commerceApiUrl + path);
    expect(await response.json()).toMatchObject({ name: 'NotFoundError' });
  },
);
