/*
 * Builds the markup for suspension, hub and exhaust parts by stacking shapes from back to front,
 * so that pipes, rods and cables come before the bodies that hide their ends. Cylinders and
 * barrels bring their own light and shade, and the remaining outlines are layered in steel or cast
 * iron tones. The brand's colour appears on the shock, the bearing's ring and the muffler's label;
 * the control arm and the converter do without it.
 */
import {
  around,
  barrel,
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
  ringPiece,
  rubber,
  shadow,
  steel,
} from '../draw';
import type { PartDrawing } from './Look';
import { mirroredWhenRight } from './mirroredWhenRight';

export const shock: PartDrawing = ({ colour, name }) => {
  const body = painted(colour);
  const isStrut = /strut/i.test(name);
  // Six coils, 28 apart, used only for a strut. Each is three strokes of falling width, 15, 11 and
  // 5, so the shaded one shows as an edge around the plain one and the lit one as a gleam on the
  // left.
  const spring = repeat(6, (index) => {
    const y = 98 + index * 28;
    return (
      line(`M132 ${y + 14}Q200 ${y + 44} 268 ${y}`, body.shaded, 15) +
      line(`M132 ${y + 12}Q200 ${y + 40} 268 ${y - 2}`, body.plain, 11) +
      line(`M142 ${y + 14}Q160 ${y + 22} 184 ${y + 24}`, body.lit, 5)
    );
  });
  // The part is drawn upright and then tilted as a whole by 14 degrees. The rod comes first so
  // that the tubes cover it. On a strut the spring follows its lower seat and precedes the top
  // mount, which therefore overlaps the first coil.
  return `<g transform="rotate(14 200 200)">${[
    cylinder(190, 60, 20, 140, steel),
    isStrut
      ? cylinder(166, 190, 68, 130, blackPlastic, 10)
      : cylinder(160, 70, 80, 120, blackPlastic, 14) + cylinder(166, 180, 68, 150, body, 12),
    isStrut ? rect(122, 262, 156, 18, blackPlastic.lit, 9) + spring : '',
    isStrut
      ? rect(118, 76, 164, 20, castIron.plain, 10) +
        rect(148, 50, 104, 30, rubber.plain, 12) +
        cylinder(176, 26, 12, 26, steel) +
        cylinder(212, 26, 12, 26, steel)
      : circle(200, 50, 28, castIron.plain) +
        circle(200, 50, 16, rubber.plain) +
        circle(200, 50, 7, steel.lit),
    isStrut
      ? rect(152, 310, 96, 56, castIron.plain, 8) +
        circle(200, 326, 8, blackPlastic.shaded) +
        circle(200, 350, 8, blackPlastic.shaded)
      : circle(200, 350, 28, castIron.plain) +
        circle(200, 350, 16, rubber.plain) +
        circle(200, 350, 7, steel.lit),
  ].join('')}</g>`;
};

/**
 * The plain outline repeats the shaded one 8 units higher, which leaves a dark lower edge as
 * thickness. The bushings and the ball joint then cover the ends of the arm. The name is passed on
 * because it decides about the mirroring.
 */
export const controlArm: PartDrawing = ({ name }) =>
  mirroredWhenRight(
    name,
    [
      path(
        'M70 92Q100 84 122 108L214 190 318 232Q346 244 340 272T300 296L200 268 112 306Q80 320 60 296T74 244L142 206 66 136Q44 108 70 92Z',
        castIron.shaded,
      ),
      path(
        'M70 84Q100 76 122 100L214 182 318 224Q346 236 340 264T300 288L200 260 112 298Q80 312 60 288T74 236L142 198 66 128Q44 100 70 84Z',
        castIron.plain,
      ),
      path('M84 108 190 204 300 248 296 262 196 226 78 122Z', castIron.lit),
      ...[
        [86, 108],
        [88, 272],
      ].map(
        ([x = 0, y = 0]) =>
          circle(x, y, 36, steel.plain) +
          circle(x, y, 27, rubber.plain) +
          plate(x, y, 13, steel) +
          circle(x, y, 6, blackPlastic.shaded),
      ),
      circle(312, 256, 34, steel.plain),
      circle(312, 256, 25, rubber.plain),
      cylinder(302, 168, 20, 72, steel, 4),
      repeat(4, (index) => rect(302, 174 + index * 9, 20, 4, castIron.plain)),
    ].join(''),
  );

/**
 * The coloured ring stops at 359 degrees: at 360 its start and end would coincide, and SVG leaves
 * out an arc between identical points. The studs turn around the hub's centre at 196, 194, while
 * the small ticks turn around the bearing's at 194, 190.
 */
export const wheelBearing: PartDrawing = ({ colour }) =>
  [
    shadow(204, 360, 118),
    line('M300 262C372 280 384 330 340 348', rubber.plain, 12),
    rect(300, 332, 44, 34, blackPlastic.plain, 8),
    path('M92 92H308Q322 92 322 106V294Q322 308 308 308H92Q78 308 78 294V106Q78 92 92 92Z', castIron.shaded),
    path('M86 84H302Q316 84 316 98V286Q316 300 302 300H86Q72 300 72 286V98Q72 84 86 84Z', castIron.plain),
    ...[
      [96, 108],
      [292, 108],
      [96, 276],
      [292, 276],
    ].map(([x = 0, y = 0]) => circle(x, y, 11, blackPlastic.shaded)),
    plate(196, 194, 122, steel),
    circle(196, 194, 74, steel.shaded),
    plate(194, 190, 64, castIron),
    ringPiece(194, 190, [44, 50], [0, 359], painted(colour).plain),
    plate(194, 190, 38, steel),
    around(12, 194, 190, rect(192, 150, 4, 12, castIron.shaded)),
    circle(194, 190, 26, blackPlastic.shaded),
    around(5, 196, 194, cylinder(187, 76, 18, 34, steel, 5)),
  ].join('');

/**
 * Both pipes reach 18 units under the body, which is painted over them. The label carries only the
 * first word of the brand, squeezed to 100 so that it stays inside the 116 wide plate: six
 * capitals take about 98 and fit, seven are squeezed.
 */
export const muffler: PartDrawing = ({ colour, brand }) =>
  [
    shadow(200, 296, 170),
    barrel(14, 216, 70, 36, steel, 4),
    barrel(316, 168, 72, 40, steel, 4),
    path('M372 168h16v40h-16Z', castIron.shaded),
    barrel(66, 136, 268, 148, steel, 60),
    line('M112 140C96 170 96 250 112 280', steel.shaded, 5),
    line('M288 140C304 170 304 250 288 280', steel.shaded, 5),
    rect(142, 184, 116, 50, colour, 6),
    letters(200, 217, 22, brand.split(' ')[0] ?? '', { width: 100 }),
  ].join('');

/**
 * Looks the same for every product. Each of the six ribs is a dark bar of 10 with a lit strip of 4
 * on its left; at steps of 24 they span 134 to 264, inside the flat middle of the body. The sensor
 * port comes last so that its foot stands in front of the body's upper edge at 128.
 */
export const converter: PartDrawing = () =>
  [
    shadow(200, 290, 170),
    barrel(18, 176, 70, 48, steel),
    barrel(312, 176, 70, 48, steel),
    rect(10, 156, 18, 88, castIron.plain, 8),
    rect(372, 156, 18, 88, castIron.plain, 8),
    path('M84 176 128 128H272L316 176V224L272 272H128L84 224Z', steel.plain),
    path('M90 170 128 128H272L310 170Z', steel.lit),
    path('M90 230 128 272H272L310 230Z', steel.shaded),
    repeat(
      6,
      (index) =>
        rect(134 + index * 24, 140, 10, 120, steel.shaded, 5) +
        rect(134 + index * 24, 140, 4, 120, steel.lit, 2),
    ),
    cylinder(232, 92, 26, 44, steel, 4),
  ].join('');
