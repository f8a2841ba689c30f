/*
 * Runs drawPicture on the addresses of product pictures and on picture addresses found in the
 * flags, then checks the returned text without a browser: isSound follows the nesting of the tags,
 * and a Set counts how many pictures differ.
 */
import flags from '../flags.json';
import { products } from '../seed/products';
import { pictureUrl } from '../seed/products/productRecord';
import { drawPicture } from './drawPicture';

/** Whether every element is closed, and no value is undefined or NaN. */
function isSound(svg: string) {
  const open: string[] = [];
  for (const [, end, name = '', closed] of svg.matchAll(/<(\/?)(\w+)[^<>]*?(\/?)>/g)) {
    if (end ? open.pop() !== name : false) return false;
    // Self-closing tags stay off the stack, since no end tag will pop them.
    if (!end && !closed) open.push(name);
  }
  return svg.startsWith('<svg') && open.length === 0 && !/undefined|NaN/.test(svg);
}

test('every product has valid pictures, different from one another', () => {
  const oneOfEach = new Map(products().map((product) => [product.partType + product.brand, product]));
  for (const product of oneOfEach.values()) {
    const pictures = [1, 2, 3, 4].map((number) => drawPicture(new URL(pictureUrl(product, number)).pathname));
    expect([product.productName, pictures.every(isSound), new Set(pictures).size]).toEqual([
      product.productName,
      true,
      4,
    ]);
  }
});

// Some addresses may share a drawing: with 100 of them, at least 81 pictures must differ.
test('every picture of the home screen shows something of its own', () => {
  const addresses = [...new Set(JSON.stringify(flags).match(/\/[\w/-]+\.(png|jpg|svg)/g))];
  const pictures = addresses.map(drawPicture);
  expect(addresses.length).toBeGreaterThan(60);
  expect(pictures.every(isSound)).toBe(true);
  expect(new Set(pictures).size).toBeGreaterThan(addresses.length * 0.8);
});
