import { findProduct } from '../seed/products';
import { drawProduct } from './drawProduct';
import { drawLogo } from './logo';
import { drawScene, drawSquare, drawThing } from './scene';
import { drawStoreFront } from './storeFront';

type Draw = (name: string, number?: string) => string;

const drawProductOr: Draw = (id, number) => {
  const product = findProduct(id);
  return product ? drawProduct(product, Number(number)) : drawScene(id);
};
const drawBrand: Draw = (slug) => drawLogo(slug.replaceAll('-', ' '));

/** Paths with a specific kind of drawing. Any other path gets a scene based on its name. */
const rules: [RegExp, Draw][] = [
  [/^\/sandbox-images\/products\/(\d+)\/(\d+)/, drawProductOr],
  [/^\/sandbox-images\/brands\/([^/.]+)/, drawBrand],
  [/^\/sandbox-images\/(?:parts|services)\/([^/.]+)/, drawThing],
  [/^\/sandbox-images\/squares\/([^/.]+)/, drawSquare],
  [/\/(?:scenes\/store|stores?\/[^/]+)\.\w+$/, drawStoreFront],
  // The pictures that the app's home screen links to: logos, and the parts on its category buttons.
  [/\/image\/2022\/11\/\d+-(.+)-4x\./, drawBrand],
  [/\/image\/2022\/11\/([^/.]+)/, drawThing],
];

/** Draws the picture for a website path. It is always SVG, whatever the file extension. */
export function drawPicture(path: string): string {
  for (const [pattern, draw] of rules) {
    const [isMeant, name = '', number] = pattern.exec(path) ?? [];
    if (isMeant) return draw(name, number);
  }
  return drawScene(path.replace(/.*\/|\.\w+$/g, ''));
}
