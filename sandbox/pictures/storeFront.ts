/*
 * Builds one fixed street scene, 1200 by 675, as a string of SVG shapes. The array is in painting
 * order: sky, clouds, hills and lot lie at the back, then the building with its sign, windows and
 * door, and the two vehicles come last because they stand in front of the facade.
 */
import { circle, ellipse, letters, mix, moved, path, picture, rect, repeat } from './draw';
import { car, truck } from './parts/things';

/** One of the shop's stores, seen from its parking lot. */
export function drawStoreFront() {
  const yellow = '#ffcc00';
  const dark = '#1e1e1e';
  const glass = '#8fc0d8';
  // x and y are the centre of the flat base, and the puffs rise above it. The taller one reaches y
  // - 22 - 38, so the cloud at y = 80 ends at 20, still inside the picture.
  const cloud = (x: number, y: number) =>
    ellipse(x, y, 90, 22, '#ffffff') +
    circle(x - 26, y - 16, 30, '#ffffff') +
    circle(x + 22, y - 22, 38, '#ffffff');
  // The lane lines lean together to give depth: they are 180 apart at the bottom but 160 at the
  // top, so the first runs from 60 to 110 and the seventh from 1140 back to 1070.
  return picture(
    1200,
    675,
    [
      rect(0, 0, 1200, 675, '#bfe0f0'),
      cloud(220, 110),
      cloud(980, 80),
      path('M0 420Q140 330 300 400T700 380 1200 400V560H0Z', '#a9cfa6'),
      rect(0, 520, 1200, 155, '#6b737a'),
      rect(0, 520, 1200, 16, '#c9cfd4'),
      repeat(7, (index) =>
        path(`M${60 + index * 180} 675 ${110 + index * 160} 560h8L${72 + index * 180} 675Z`, '#ffffff'),
      ),
      rect(150, 220, 900, 304, '#efe9dd'),
      rect(1010, 220, 40, 304, '#d8d0c0'),
      rect(130, 196, 940, 96, dark, 6),
      rect(130, 280, 940, 14, yellow),
      rect(330, 150, 540, 118, yellow, 10),
      rect(330, 256, 540, 12, mix(yellow, '#000000', 0.2), 6),
      letters(600, 216, 58, 'ORVANE', { fill: dark, width: 420 }),
      letters(600, 248, 24, 'AUTO PARTS', { fill: dark, width: 260 }),
      ...[190, 370, 700, 880].map(
        (x) =>
          rect(x, 330, 150, 150, dark, 4) +
          rect(x + 8, 338, 134, 134, glass) +
          path(`M${x + 8} 338h70l-70 96Z`, mix(glass, '#ffffff', 0.45)) +
          rect(x + 18, 420, 34, 52, '#c8102e', 3) +
          rect(x + 60, 404, 28, 68, '#23305b', 3) +
          rect(x + 96, 428, 36, 44, yellow, 3),
      ),
      rect(546, 322, 128, 202, dark, 4),
      rect(554, 330, 54, 194, glass),
      rect(612, 330, 54, 194, glass),
      path('M554 330h54l-54 80ZM612 330h54l-54 80Z', mix(glass, '#ffffff', 0.45)),
      moved(60, 400, car({ brand: '', colour: '#2f6fb0', name: '' }), 0.72),
      moved(830, 388, truck({ brand: '', colour: '#c8102e', name: '' }), 0.76),
    ].join(''),
  );
}
