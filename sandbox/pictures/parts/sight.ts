/*
 * Draws bulbs, headlights and wiper blades as SVG markup, with the variant read from words in the
 * product name. Each drawing builds its shapes first and wraps the finished string in a transform
 * where one is needed, so the coordinates inside describe a single upright or left-hand part. That
 * is how a bulb becomes a pair, a headlight is mirrored and a wiper is tilted.
 */
import {
  blackPlastic,
  castIron,
  circle,
  cylinder,
  letters,
  line,
  painted,
  path,
  plate,
  rect,
  repeat,
  rubber,
  shadow,
  steel,
} from '../draw';
import type { PartDrawing } from './Look';
import { mirroredWhenRight } from './mirroredWhenRight';

export const bulb: PartDrawing = ({ colour, name }) => {
  const isLed = /led/i.test(name);
  const isPair = /pack/i.test(name);
  // Has no shadow of its own, because the pair uses this string twice over a single wider shadow.
  const one = isLed
    ? [
        cylinder(160, 210, 80, 120, blackPlastic, 10),
        repeat(6, (index) => rect(152, 222 + index * 17, 96, 8, blackPlastic.lit, 4)),
        cylinder(150, 190, 100, 24, painted(colour), 8),
        cylinder(184, 66, 32, 126, steel, 8),
        rect(191, 80, 18, 76, '#fff3b0', 4),
        repeat(3, (index) => rect(194, 86 + index * 24, 12, 16, '#ffd233', 3)),
      ].join('')
    : [
        path('M168 196V104Q168 52 200 52T232 104V196Z', '#dcecf5'),
        path('M176 190V106Q178 66 196 60V190Z', '#ffffff'),
        path('M222 196V84Q232 92 232 108V196Z', '#b9d3e2'),
        line('M188 196V120M212 196V120', steel.shaded, 4),
        line('M188 122q4-10 8 0t8 0 8 0', '#ffb52e', 5),
        cylinder(150, 194, 100, 30, steel, 6),
        cylinder(162, 222, 76, 54, painted(colour), 6),
        rect(180, 276, 12, 44, steel.plain, 3),
        rect(208, 276, 12, 44, steel.plain, 3),
      ].join('');
  // SVG applies a transform list from right to left: each bulb is first turned 8 degrees about
  // (200, 200), then moved 82 to its side.
  return isPair
    ? shadow(200, 352, 120) +
        `<g transform="translate(-82 6) rotate(-8 200 200)">${one}</g><g transform="translate(82 6) rotate(8 200 200)">${one}</g>`
    : shadow(200, 340, 70) + one;
};

export const headlight: PartDrawing = ({ name }) => {
  // The inner sizes follow from the radius. The highlight is shifted up and left by 0.16 of it and
  // stays within the lens: for radius 54 the lens is 32.4, the shift 8.64 each way and the
  // highlight 18.36.
  const lamp = (x: number, y: number, radius: number) =>
    circle(x, y, radius + 8, castIron.plain) +
    plate(x, y, radius, steel) +
    circle(x, y, radius * 0.6, '#dff1fb') +
    circle(x - radius * 0.16, y - radius * 0.16, radius * 0.34, '#ffffff');
  const drawing = [
    shadow(200, 300, 160),
    path(
      'M30 196Q40 120 130 106L330 92Q384 92 372 150L352 240Q340 282 290 282H110Q34 276 30 196Z',
      blackPlastic.plain,
    ),
    path(
      'M50 196Q58 138 138 124L326 110Q362 112 354 148L336 232Q326 264 286 264H116Q54 258 50 196Z',
      blackPlastic.shaded,
    ),
    lamp(136, 198, 46),
    lamp(250, 188, 54),
    path('M318 128 346 136 334 196 316 200Z', '#ff9d2e'),
    path('M50 196Q58 138 138 124L326 110Q344 110 351 122L160 150Q92 160 74 228 50 216 50 196Z', '#ffffff38'),
  ].join('');
  // The lamp is drawn for the left side. Mirroring maps x to 400 - x, so the amber marker at 314
  // to 346 ends up at 54 to 86 on a right headlight.
  return mirroredWhenRight(name, drawing);
};

export const wiper: PartDrawing = ({ colour, name }) => {
  // The digits must be followed by an inch mark. Without one the blade is drawn and labelled as 22
  // inches.
  const length = Number(/(\d+)"/.exec(name)?.[1] ?? 22);
  // Half the drawn span: 22 inches give 158, so the blade runs from x 42 to 358 before it is
  // tilted.
  const half = 70 + length * 4;
  const accent = painted(colour);
  const isConventional = /conventional/i.test(name);
  const isWinter = /winter/i.test(name);
  // Used unless the blade is conventional. The winter version bends higher, with its control point
  // at 146, and is stroked 34 wide instead of 20.
  const arch = `M${200 - half} 214Q200 ${isWinter ? 146 : 168} ${200 + half} 214`;
  return `<g transform="rotate(-24 200 200)">${[
    line(`M${200 - half} 226Q200 198 ${200 + half} 226`, rubber.plain, 9),
    line(`M${200 - half} 232Q200 205 ${200 + half} 232`, rubber.shaded, 4),
    isConventional
      ? line(
          `M${200 - half} 214Q${200 - half * 0.5} 176 ${200 - half * 0.2} 206M${200 + half} 214Q${200 + half * 0.5} 176 ${200 + half * 0.2} 206`,
          castIron.plain,
          8,
        ) +
        line(`M${200 - half * 0.62} 192Q200 134 ${200 + half * 0.62} 192`, blackPlastic.plain, 10) +
        line(`M${200 - half * 0.5} 180Q${200 - half * 0.2} 156 200 154`, blackPlastic.lit, 4)
      : line(arch, blackPlastic.plain, isWinter ? 34 : 20) +
        line(
          `M${200 - half * 0.9} 202Q${200 - half * 0.4} ${isWinter ? 164 : 178} 190 ${isWinter ? 170 : 184}`,
          blackPlastic.lit,
          5,
        ),
    rect(168, 156, 64, 36, accent.plain, 8),
    rect(168, 156, 64, 12, accent.lit, 6),
    letters(200, 184, 15, `${length} IN`, { width: 54 }),
  ].join('')}</g>`;
};
