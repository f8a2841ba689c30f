/*
 * Turns a product's look into the SVG markup of a battery, alternator, starter motor or charger.
 * Each drawing collects strings from the shared shape helpers and joins them into one. The order
 * in the array is the order of depth, because SVG paints later shapes over earlier ones, so
 * backgrounds come first and labels or small details last. No drawing keeps state between calls.
 */
import {
  around,
  barrel,
  blackPlastic,
  castIron,
  circle,
  copper,
  letters,
  line,
  painted,
  path,
  plate,
  rect,
  repeat,
  ring,
  ringPiece,
  shadow,
  steel,
  whitePlastic,
} from '../draw';
import type { PartDrawing } from './Look';

/**
 * The first pattern that matches wins, so a name with both silver and gold takes the silver
 * colour.
 */
const seriesColours: [RegExp, string][] = [
  [/silver/i, '#8f9aa3'],
  [/gold/i, '#c9971c'],
  [/platinum/i, '#24476f'],
];

/**
 * The lid reaches down to y 156 and the case starts at 140, so the lid has to be painted after the
 * case to keep its lower edge.
 */
export const battery: PartDrawing = ({ brand, colour, name }) => {
  // Colours the lid and the stripe on the label. A name without a series word falls back to the
  // look's colour.
  const series = painted(seriesColours.find(([word]) => word.test(name))?.[1] ?? colour);
  // "Group Size 24F" yields "24F" and the label reads "GROUP 24F". Without a match the size is
  // undefined and the label shows "12 VOLT". The pattern is case-sensitive.
  const size = /Group Size ([\w-]+)/.exec(name)?.[1];
  // x is the centre of the post. The cap reaches down to y 122 while the lid starts at 116, so
  // posts must be painted before the lid, which hides their foot.
  const post = (x: number, cap: string) =>
    rect(x - 22, 92, 44, 30, cap, 6) +
    rect(x - 12, 78, 24, 20, steel.plain, 4) +
    rect(x - 12, 78, 8, 20, steel.lit, 4);
  return [
    shadow(200, 330, 160),
    post(112, '#cc1f36'),
    post(288, '#1f2327'),
    rect(62, 140, 276, 188, blackPlastic.plain, 10),
    rect(62, 140, 22, 188, blackPlastic.lit, 10),
    rect(312, 140, 26, 188, blackPlastic.shaded, 10),
    rect(52, 116, 296, 40, series.plain, 8),
    rect(52, 116, 296, 12, series.lit, 6),
    rect(318, 116, 30, 40, series.shaded, 8),
    rect(92, 180, 216, 116, '#ffffff', 6),
    rect(92, 180, 216, 66, colour, 6),
    rect(92, 236, 216, 14, series.plain),
    letters(200, 226, 36, brand.split(' ')[0] ?? '', { width: 190 }),
    letters(108, 282, 22, size ? `GROUP ${size}` : '12 VOLT', {
      fill: '#1e1e1e',
      width: 110,
      anchor: 'start',
    }),
    letters(276, 282, 20, '12V', { fill: series.plain, width: 46 }),
  ].join('');
};

/**
 * The air slots start 60 from the centre and the pulley has radius 62, so the pulley, painted
 * later, covers their inner ends.
 */
export const alternator: PartDrawing = () =>
  [
    shadow(200, 348, 120),
    rect(178, 46, 44, 60, castIron.lit, 12),
    circle(200, 66, 11, blackPlastic.shaded),
    rect(178, 300, 44, 48, castIron.plain, 12),
    circle(200, 328, 11, blackPlastic.shaded),
    rect(306, 150, 44, 62, blackPlastic.plain, 8),
    rect(306, 150, 44, 14, blackPlastic.lit, 6),
    plate(200, 200, 126, steel),
    circle(200, 200, 108, castIron.plain),
    around(14, 200, 200, rect(193, 98, 14, 42, blackPlastic.shaded, 7)),
    around(2, 200, 200, ringPiece(200, 200, [52, 108], [205, 232], '#ffffff22')),
    plate(200, 200, 62, blackPlastic),
    ring(200, 200, 56, 4, blackPlastic.shaded),
    ring(200, 200, 46, 4, blackPlastic.shaded),
    plate(200, 200, 32, steel),
    path('M200 180 217 190v20L200 220 183 210v-20Z', steel.shaded),
    circle(200, 200, 8, blackPlastic.shaded),
  ].join('');

export const starter: PartDrawing = () =>
  [
    shadow(210, 334, 140),
    // The solenoid sits on the motor; the pinion sticks out on the left.
    barrel(148, 92, 150, 66, blackPlastic, 12),
    barrel(296, 104, 26, 42, whitePlastic, 4),
    barrel(320, 110, 20, 12, copper, 3),
    barrel(320, 130, 20, 12, copper, 3),
    line('M322 136C356 150 356 190 330 206', copper.shaded, 8),
    barrel(148, 166, 176, 122, steel, 12),
    barrel(322, 180, 20, 94, castIron, 8),
    rect(160, 166, 8, 122, steel.shaded),
    rect(300, 166, 8, 122, steel.shaded),
    rect(100, 84, 50, 236, castIron.plain, 18),
    rect(100, 84, 16, 236, castIron.lit, 8),
    circle(127, 108, 9, blackPlastic.shaded),
    circle(127, 298, 9, blackPlastic.shaded),
    barrel(62, 190, 40, 74, steel, 4),
    repeat(6, (index) => rect(62, 196 + index * 11, 40, 4, castIron.plain)),
  ].join('');

export const charger: PartDrawing = ({ brand, colour, name }) => {
  const body = painted(colour);
  const isJumpStarter = /jump/i.test(name);
  // The side of the centre line decides where a clamp hangs: x 160 ends at 76 and x 240 at 324.
  // The cables start at y 300 and are painted first, so the case, which reaches y 308, hides their
  // upper ends.
  const cable = (x: number, clamp: string) =>
    line(`M${x} 300C${x} 350 ${x < 200 ? 80 : 320} 330 ${x < 200 ? 76 : 324} 362`, clamp, 10) +
    rect((x < 200 ? 76 : 324) - 16, 340, 32, 40, clamp, 8);
  return [
    cable(160, '#cc1f36'),
    cable(240, '#1f2327'),
    rect(150, 58, 100, 40, blackPlastic.plain, 20),
    rect(168, 76, 64, 30, '#ffffff', 10),
    rect(84, 88, 232, 220, blackPlastic.plain, 22),
    rect(84, 88, 30, 220, blackPlastic.lit, 22),
    rect(100, 104, 200, 188, body.plain, 14),
    rect(270, 104, 30, 188, body.shaded, 14),
    rect(122, 126, 156, 70, '#10222b', 8),
    letters(200, 174, 38, isJumpStarter ? '100%' : '12.6 V', { fill: '#7be0c3', width: 136 }),
    letters(200, 232, 28, brand, { width: 150 }),
    ...[150, 200, 250].map((x, index) => circle(x, 264, 11, index === 0 ? '#7be0c3' : whitePlastic.plain)),
  ].join('');
};
