import { sha1 } from './sha1';

// The digests come from another implementation.
it.each([
  ['', 'da39a3ee5e6b4b0d3255bfef95601890afd80709'],
  ['ann@example.com', '85e20fa15f500fa17c1b6975c6647445094c26d9'],
  [`Ünïcode ${'a'.repeat(100)}`, '422cc2c2ff1c2e40ccccc6cae2bffd4647b5c1b7'],
])('digests "%s"', (text, digest) => {
  expect(sha1(text)).toBe(digest);
});
