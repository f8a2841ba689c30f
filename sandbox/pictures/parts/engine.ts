/*
 * Draws engine parts as SVG markup, from filters and ignition parts to cooling, belts and gaskets.
 * Some drawings read words in the product name to choose materials or label text, others take only
 * the colour, and a few look the same for every product. Shapes are joined in painting order, so a
 * later shape hides what lies beneath it. Drawings that tilt the part open a group as their first
 * string and close it as their last, and both have to stay for the markup to be well formed.
 */
import {
  around,
  barrel,
  blackPlastic,
  castIron,
  circle,
  copper,
  cylinder,
  letters,
  line,
  painted,
  paper,
  path,
  plate,
  rect,
  repeat,
  ring,
  rubber,
  shadow,
  steel,
  whitePlastic,
} from '../draw';
import type { PartDrawing } from './Look';

export const airFilter: PartDrawing = ({ colour, name }) => {
  // Carbon is tested first, so a "Performance Carbon" filter gets grey folds. Names without any of
  // these words get paper folds.
  const folds = /carbon/i.test(name)
    ? painted('#7d858c')
    : /washable|performance/i.test(name)
      ? painted('#c8373f')
      : paper;
  // Carbon does not count here: the same "Performance Carbon" filter still gets the rubber frame,
  // while a plain carbon one gets the look's colour.
  const frame = /washable|performance/i.test(name) ? rubber : painted(colour);
  return [
    shadow(200, 316, 160),
    path('M40 284 92 112H344L360 284Z', frame.shaded),
    path('M40 270 92 100H344L360 270Z', frame.plain),
    path('M40 270 92 100H110L60 270Z', frame.lit),
    path('M68 252 108 118H328L334 252Z', folds.plain),
    repeat(13, (index) => {
      // The folds fan out with the perspective of the frame: 17 apart at the top edge but 20.6 at
      // the bottom. The last one, index 12, starts at 312 on top and 315.2 below, which keeps it
      // within the right edge of the filter at 328 and 334.
      const top = 108 + index * 17;
      const bottom = 68 + index * 20.6;
      return (
        path(`M${top} 118h8.500L${bottom + 10} 252h-10Z`, folds.shaded) +
        path(`M${top + 8.5} 118h3L${bottom + 14} 252h-4Z`, folds.lit)
      );
    }),
    path('M40 270H360V284H40Z', frame.shaded),
  ].join('');
};

/**
 * The last two of the nine grooves, index 7 and 8, use the shaded tone to follow the light on the
 * can. The steel rim reaches y 86 and is painted last, so it covers the upper edge of the can and
 * grooves at y 82.
 */
export const oilFilter: PartDrawing = ({ brand, colour, name }) => {
  const can = painted(colour);
  return [
    shadow(200, 346, 96),
    cylinder(112, 82, 176, 262, can, 26),
    // Grooves for the wrench.
    repeat(9, (index) => rect(122 + index * 18, 82, 7, 46, index > 6 ? can.shaded : can.lit, 3)),
    rect(112, 150, 176, 116, '#ffffff'),
    rect(250, 150, 38, 116, whitePlastic.shaded),
    letters(192, 204, 34, brand, { fill: colour, width: 140 }),
    letters(192, 236, 18, /synthetic|extended/i.test(name) ? 'LONG LIFE' : 'OIL FILTER', {
      fill: '#1e1e1e',
      width: 130,
    }),
    rect(106, 60, 188, 26, steel.plain, 8),
    rect(124, 60, 30, 26, steel.lit, 4),
    rect(254, 60, 40, 26, steel.shaded, 8),
  ].join('');
};

export const sparkPlug: PartDrawing = ({ colour, name }) => {
  // Iridium is tested before copper, so a name with both gets the steel tip. Names with neither
  // get a pale grey one.
  const tip = /iridium/i.test(name) ? steel : /copper/i.test(name) ? copper : painted('#dfe5ea');
  return [
    '<g transform="rotate(38 200 200)">',
    cylinder(186, 14, 28, 34, steel, 6),
    cylinder(178, 46, 44, 116, whitePlastic, 8),
    repeat(4, (index) => rect(174, 62 + index * 16, 52, 8, whitePlastic.shaded, 4)),
    rect(178, 138, 44, 12, colour),
    cylinder(152, 160, 96, 62, steel, 6),
    rect(182, 160, 4, 62, steel.shaded),
    rect(218, 160, 4, 62, steel.shaded),
    cylinder(164, 220, 72, 20, castIron, 4),
    cylinder(172, 238, 56, 96, steel),
    repeat(8, (index) => path(`M172 ${246 + index * 11}l56-6v5l-56 6Z`, castIron.plain)),
    rect(190, 334, 20, 14, whitePlastic.plain, 3),
    rect(196, 346, 8, 12, tip.plain, 2),
    line('M220 336V364H200', steel.shaded, 9),
    '</g>',
  ].join('');
};

/**
 * The coil is laid out upright and then turned 24 degrees about (200, 200), so edit the
 * coordinates as if it stood straight.
 */
export const ignitionCoil: PartDrawing = ({ colour }) =>
  [
    '<g transform="rotate(24 200 200)">',
    cylinder(166, 176, 68, 150, rubber, 12),
    repeat(3, (index) => rect(160, 196 + index * 18, 80, 8, rubber.lit, 4)),
    cylinder(174, 320, 52, 44, blackPlastic, 8),
    rect(112, 74, 176, 106, blackPlastic.plain, 16),
    rect(112, 74, 176, 24, blackPlastic.lit, 12),
    rect(250, 74, 38, 106, blackPlastic.shaded, 14),
    rect(130, 110, 108, 50, colour, 6),
    rect(130, 110, 108, 12, painted(colour).lit, 6),
    rect(284, 96, 54, 56, blackPlastic.plain, 8),
    rect(292, 106, 38, 36, blackPlastic.shaded, 4),
    circle(86, 128, 26, castIron.plain),
    circle(86, 128, 11, blackPlastic.shaded),
    rect(98, 112, 20, 32, castIron.plain),
    '</g>',
  ].join('');

/**
 * The cable is painted first so that the plug and the body cover its two ends. The nested loops
 * place six holes in the tip, at x 187 and 205 and at y 278, 298 and 318.
 */
export const sensor: PartDrawing = ({ colour }) =>
  [
    line('M196 96C196 20 320 20 316 120S250 236 330 300', rubber.plain, 14),
    line('M194 92C196 24 314 24 312 118', rubber.lit, 4),
    rect(296, 290, 62, 58, painted(colour).plain, 8),
    rect(296, 290, 62, 14, painted(colour).lit, 7),
    rect(308, 312, 38, 26, blackPlastic.shaded, 4),
    cylinder(170, 84, 52, 74, steel, 8),
    cylinder(144, 156, 104, 46, steel, 6),
    rect(176, 156, 4, 46, steel.shaded),
    rect(214, 156, 4, 46, steel.shaded),
    cylinder(164, 202, 64, 56, copper),
    repeat(5, (index) => path(`M164 ${210 + index * 10}l64-5v4l-64 5Z`, copper.shaded)),
    cylinder(174, 258, 44, 90, steel, 14),
    ...[0, 1, 2].flatMap((row) =>
      [0, 1].map((column) => circle(187 + column * 18, 278 + row * 20, 5, castIron.shaded)),
    ),
  ].join('');

/**
 * Fins 0 to 6 are lit, 7 to 15 plain and 16 to 21 shaded, which makes the light fall from the
 * left. The tanks come after the fins because they cover the fin ends at y 84 and 314.
 */
export const radiator: PartDrawing = () =>
  [
    shadow(200, 336, 170),
    rect(60, 84, 280, 230, castIron.plain),
    repeat(22, (index) =>
      rect(72 + index * 12, 84, 7, 230, index < 7 ? steel.lit : index < 16 ? steel.plain : steel.shaded),
    ),
    repeat(11, (index) => rect(60, 94 + index * 20, 280, 4, castIron.shaded)),
    barrel(44, 58, 312, 40, blackPlastic, 10),
    barrel(44, 300, 312, 34, blackPlastic, 10),
    rect(82, 34, 44, 30, blackPlastic.plain, 8),
    rect(74, 28, 60, 16, castIron.plain, 6),
    barrel(344, 66, 40, 24, blackPlastic, 6),
    barrel(16, 304, 40, 24, blackPlastic, 6),
  ].join('');

/**
 * Each listed pair is the centre of a bolt. The defaults of 0 only matter to a type checker that
 * treats array elements as possibly undefined; the pairs here have both numbers.
 */
export const waterPump: PartDrawing = () =>
  [
    shadow(200, 350, 120),
    path('M120 70 200 50 290 78 344 150 330 250 262 334 160 340 78 280 60 170Z', steel.plain),
    path('M120 70 200 50 196 200 60 170Z', steel.lit),
    path('M330 250 262 334 160 340 200 200Z', steel.shaded),
    ...[
      [128, 84],
      [282, 92],
      [324, 168],
      [300, 264],
      [160, 322],
      [82, 256],
    ].map(([x = 0, y = 0]) => circle(x, y, 15, steel.shaded) + circle(x, y, 8, blackPlastic.shaded)),
    barrel(300, 196, 70, 44, steel, 8),
    plate(200, 200, 92, castIron),
    circle(200, 200, 76, castIron.shaded),
    plate(200, 200, 70, steel),
    around(4, 200, 200, circle(200, 158, 9, blackPlastic.shaded)),
    circle(200, 200, 20, castIron.plain),
  ].join('');

export const belt: PartDrawing = () => {
  // The same path is stroked several times. Width 40 over width 46 leaves a dark rim of 3 on each
  // side. The ribs are shifted copies, from -7 to 6.5 on both axes, which keeps them inside the
  // wide stroke.
  const loop = 'M92 110C150 40 300 50 330 130S300 330 220 342 130 300 136 236 40 180 92 110Z';
  return [
    shadow(206, 364, 90),
    line(loop, rubber.shaded, 46),
    line(loop, rubber.plain, 40),
    ...[-14, -5, 4, 13].map(
      (offset) =>
        `<g transform="translate(${offset * 0.5} ${offset * 0.5})">${line(loop, rubber.lit, 2.5)}</g>`,
    ),
    line('M92 110C120 76 170 62 214 62', '#ffffff30', 12),
  ].join('');
};

export const gasket: PartDrawing = ({ colour }) => {
  const seal = painted(colour);
  // Used twice: a shaded copy moved 4 right and 6 down goes underneath and gives the seal its
  // thickness.
  const outline =
    'M84 96H316Q344 96 344 124V228Q344 256 316 256H254Q240 256 240 270T226 284H110Q56 284 56 230V124Q56 96 84 96Z';
  // The const assertion keeps each entry a tuple of three, so x, y and radius are plain numbers
  // when they are destructured below.
  const grommets = [110, 170, 230, 290].map((x) => [x, 340, 13] as const);
  return [
    `<g transform="translate(4 6)">${line(outline, seal.shaded, 18)}</g>`,
    line(outline, seal.plain, 18),
    line('M70 108Q76 96 92 96H220', seal.lit, 6),
    ...[...grommets, [128, 176, 20] as const, [212, 176, 20] as const].map(([x, y, radius]) =>
      ring(x, y, radius, radius * 0.7, seal.plain),
    ),
  ].join('');
};
