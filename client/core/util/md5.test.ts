import { createHash } from 'node:crypto';
import { md5 } from './md5';

it.each([0, 1, 55, 56, 63, 64, 65, 119, 120, 1000])('digests a text of %d characters', (length) => {
  for (const letter of ['a', 'é', '漢']) {
    const text = letter.repeat(length);
    expect(md5(text)).toBe(createHash('md5').update(text).digest('hex'));
  }
});
