/*
 * Turns a product and a picture number into an 800 by 800 SVG. The drawing for the product's kind
 * is made once, on its 400 by 400 canvas; the number then picks the surroundings and the viewBox
 * that frames them.
 */
import { brandNameOf, type SeedProduct } from '../seed/products';
import { partBrands } from '../seed/products/brands';
import { mix, picture, rect } from './draw';
import { partDrawings } from './partDrawings';
import { carton } from './parts/things';
import { placeOnFloor, room } from './scene';

const size = 800;

/** Draws one of a product's pictures: the part alone, with its box, close up, or in use. */
export function drawProduct(product: SeedProduct, number: number) {
  const brand = brandNameOf(product);
  const { colour } = partBrands[product.brand];
  const part = partDrawings[product.kind]({ brand, colour, name: product.productName });
  switch (number) {
    case 2:
      return picture(
        size,
        size,
        placeOnFloor(carton({ brand, colour, name: product.partType }), -20, 350, 0.9) +
          placeOnFloor(part, 176, 376, 0.56),
        '-10 0 420 420',
      );
    // Only 220 of the canvas's 400 units fill the 800 pixels, about 3.6 pixels per unit against
    // 1.85 in the default view.
    case 3:
      return picture(size, size, rect(0, 0, 400, 400, mix(colour, '#ffffff', 0.86)) + part, '90 80 220 220');
    case 4:
      return picture(
        size,
        size,
        room(400, 400, mix(colour, '#ffffff', 0.7)) + placeOnFloor(part, 40, 350, 0.8),
        '0 0 400 400',
      );
    default:
      return picture(size, size, part, '-16 -16 432 432');
  }
}
