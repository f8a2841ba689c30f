/*
 * Builds the markup for accessories by joining flat shapes from the draw module, back to front:
 * SVG paints in string order, so a later shape covers an earlier one and reordering the pieces
 * changes the picture. Words in the product's name choose the variant, such as the colour of a
 * mat, the foot of a phone mount or the height of a car cover. The functions keep no state, so the
 * same look gives the same text.
 */
import {
  barrel,
  blackPlastic,
  castIron,
  circle,
  cylinder,
  ellipse,
  line,
  mix,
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

/**
 * The first match wins, so a name with both gray and tan becomes gray. The word boundaries keep
 * "tan" from matching inside "standard" and "red" inside "tailored".
 */
const materials: [RegExp, string][] = [
  [/gr[ae]y/i, '#8b939a'],
  [/\btan\b/i, '#c3a57c'],
  [/navy/i, '#26395c'],
  [/\bred\b/i, '#b3272f'],
  [/clear/i, '#d5e3ea'],
  [/camouflage/i, '#6f7a4c'],
];
/**
 * A name without any of these words gets the dark fallback colour.
 */
const materialOf = (name: string) => painted(materials.find(([word]) => word.test(name))?.[1] ?? '#33393f');

export const floorMat: PartDrawing = ({ name }) => {
  const cloth = materialOf(name);
  const isCarpet = /carpet/i.test(name);
  // Draws one mat in its own coordinates, about 12 to 162 across. A mirror of -1 flips it, so x
  // then counts leftwards from the given position. Carpet gets a heel pad; other mats get nine
  // ribs, 25 apart, whose right ends move out by 2 each to follow the widening mat.
  const mat = (x: number, mirror: number) =>
    `<g transform="translate(${x} 0) scale(${mirror} 1)">${[
      path(
        'M12 74Q12 58 28 58H118Q134 58 138 74L160 300Q162 330 132 334L40 340Q14 340 12 314Z',
        cloth.shaded,
      ),
      path('M12 66Q12 50 28 50H118Q134 50 138 66L160 292Q162 322 132 326L40 332Q14 332 12 306Z', cloth.plain),
      path(
        'M28 82Q28 68 40 68H108Q120 68 122 82L142 286Q144 306 124 308L46 314Q28 314 28 298Z',
        isCarpet ? mix(cloth.plain, '#ffffff', 0.08) : cloth.shaded,
      ),
      isCarpet
        ? rect(44, 214, 82, 70, cloth.shaded, 8)
        : repeat(9, (index) =>
            line(
              `M${38 + index * 0.6} ${92 + index * 25}L${112 + index * 2} ${88 + index * 25}`,
              cloth.lit,
              5,
            ),
          ),
      path('M12 66Q12 50 28 50H118Q128 50 134 58H36Q22 58 22 74V310Q12 300 12 290Z', cloth.lit),
    ].join('')}</g>`;
  // The two positions lie 6 either side of the centre at 200: an inner edge at 12 lands on 218 for
  // the right mat and on 182 for the left one.
  return mat(206, 1) + mat(194, -1);
};

export const seatCover: PartDrawing = ({ name }) => {
  const cloth = materialOf(name);
  // Centres of the camouflage blotches, used only when the name asks for them; their two colours
  // alternate by index.
  const spots = [
    [146, 130],
    [236, 170],
    [164, 222],
    [224, 304],
    [138, 322],
  ];
  // The steel posts run from 80 to 104 and come first, so that the headrest, ending at 88, and the
  // backrest, starting at 98, cover their ends. The seat follows the backrest and overlaps its
  // lower edge.
  return [
    shadow(200, 366, 130),
    rect(166, 80, 12, 24, steel.plain),
    rect(222, 80, 12, 24, steel.plain),
    rect(146, 24, 108, 64, cloth.plain, 26),
    path('M172 24H196V88H172Q146 88 146 62V50Q146 24 172 24Z', cloth.lit),
    path(
      'M108 124Q112 98 146 98H254Q288 98 292 124L304 250Q304 272 282 272H118Q96 272 96 250Z',
      cloth.shaded,
    ),
    path('M142 110H258L266 266H134Z', cloth.plain),
    path('M142 110H170L164 266H134Z', cloth.lit),
    path(
      'M72 272Q76 252 104 252H296Q324 252 328 272L340 334Q342 364 310 364H90Q58 364 60 334Z',
      cloth.shaded,
    ),
    path('M122 260H278L290 354H110Z', cloth.plain),
    path('M122 260H150L140 354H110Z', cloth.lit),
    /camouflage/i.test(name)
      ? spots
          .map(([x = 0, y = 0], index) => ellipse(x, y, 32, 15, index % 2 ? '#454d2d' : '#a19a66'))
          .join('')
      : '',
    line('M134 182H266M200 262V352', cloth.shaded, 4),
  ].join('');
};

export const phoneMount: PartDrawing = ({ colour, name }) => {
  const holder = [
    rect(118, 40, 164, 236, blackPlastic.plain, 22),
    rect(130, 52, 140, 212, '#17364a', 14),
    path('M130 66Q130 52 144 52H230L130 190Z', '#2a5876'),
    path('M200 96 226 150 200 138 174 150Z', '#ffcc00'),
    line('M150 236Q186 200 200 172', '#7be0c3', 7),
    rect(104, 120, 22, 84, painted(colour).plain, 8),
    rect(274, 120, 22, 84, painted(colour).shaded, 8),
  ].join('');
  // A cup holder foot is tested first, then a vent clip; any other name gets the round base.
  const foot = /cup/i.test(name)
    ? cylinder(186, 272, 28, 40, blackPlastic) +
      path('M140 306H260L246 372H154Z', blackPlastic.plain) +
      path('M140 306H164L172 372H154Z', blackPlastic.lit)
    : /vent/i.test(name)
      ? cylinder(186, 272, 28, 50, blackPlastic) +
        rect(150, 314, 100, 22, castIron.plain, 8) +
        rect(150, 342, 100, 18, castIron.shaded, 8)
      : cylinder(186, 272, 28, 56, blackPlastic) +
        ellipse(200, 344, 80, 22, blackPlastic.shaded) +
        ellipse(200, 336, 80, 22, blackPlastic.plain) +
        ellipse(180, 332, 40, 9, blackPlastic.lit);
  // The holder goes last because it reaches down to 276 and hides the top of the stem, which
  // starts at 272.
  return shadow(200, 368, 90) + foot + holder;
};

export const carCover: PartDrawing = ({ name }) => {
  const cloth = painted('#a9b6c2');
  const isTall = /suv|truck/i.test(name);
  // Smaller y is higher, so a tall vehicle's roof rises by 24. The outline, its lit and shaded
  // sides and the folds all use this value and stay aligned; the hood, trunk and ground line are
  // fixed.
  const roof = isTall ? 116 : 140;
  return [
    shadow(200, 302, 186),
    path(
      `M16 286Q18 222 62 212L104 ${roof + 8}Q116 ${roof} 140 ${roof}H252Q276 ${roof} 292 ${roof + 18}L328 208Q380 214 386 286Q386 298 374 298H28Q16 298 16 286Z`,
      cloth.plain,
    ),
    path(
      `M16 286Q18 222 62 212L104 ${roof + 8}Q116 ${roof} 140 ${roof}H190L132 214 92 298H28Q16 298 16 286Z`,
      cloth.lit,
    ),
    path(
      `M252 ${roof}Q276 ${roof} 292 ${roof + 18}L328 208Q380 214 386 286Q386 298 374 298H318Z`,
      cloth.shaded,
    ),
    line(`M150 ${roof + 14}Q172 230 150 290M236 ${roof + 14}Q226 240 244 290`, cloth.shaded, 5),
    line('M26 292H376', cloth.shaded, 8),
    ...[96, 306].map((x) =>
      path(`M${x - 34} 298Q${x} 246 ${x + 34} 298Z`, mix(cloth.shaded, '#000000', 0.12)),
    ),
  ].join('');
};

export const towHitch: PartDrawing = ({ name }) => {
  // Without "mount" in the name, the ball is drawn alone and large, with six thread lines on its
  // shank, from 276 to 335. Otherwise a smaller ball sits on a drawbar.
  if (!/mount/i.test(name)) {
    return [
      shadow(200, 350, 80),
      cylinder(182, 260, 36, 90, steel, 4),
      repeat(6, (index) => rect(182, 276 + index * 11, 36, 4, castIron.plain)),
      cylinder(142, 236, 116, 30, steel, 6),
      cylinder(172, 186, 56, 56, steel),
      circle(200, 128, 72, steel.plain),
      path('M146 80Q170 54 206 56 160 80 152 146 138 112 146 80Z', steel.lit),
      path('M268 104Q280 168 226 195 254 160 250 92Z', steel.shaded),
    ].join('');
  }
  return [
    shadow(200, 330, 160),
    barrel(26, 112, 190, 56, blackPlastic, 6),
    circle(74, 140, 10, steel.plain),
    path('M190 112H246V250H190Z', blackPlastic.plain),
    path('M232 112H246V250H232Z', blackPlastic.shaded),
    barrel(190, 246, 176, 30, blackPlastic, 6),
    cylinder(290, 214, 40, 34, steel),
    cylinder(276, 234, 68, 14, steel, 4),
    circle(310, 186, 38, steel.plain),
    path('M282 162Q294 148 312 149 288 164 284 196 276 178 282 162Z', steel.lit),
    cylinder(300, 276, 20, 40, steel),
  ].join('');
};

/**
 * Ignores the look, so every tire is alike. The 36 tread blocks at 10 degree steps close the
 * circle. The five dark wedges are the gaps between the spokes; their offset of 36 degrees leaves
 * a steel spoke pointing straight up.
 */
export const tire: PartDrawing = () =>
  [
    shadow(200, 366, 120),
    circle(200, 200, 162, rubber.plain),
    repeat(
      36,
      (index) =>
        `<g transform="rotate(${index * 10} 200 200)">${rect(194, 38, 12, 22, rubber.shaded, 3)}</g>`,
    ),
    path('M66 132A150 150 0 0 1 200 52V70A132 132 0 0 0 82 140Z', rubber.lit),
    circle(200, 200, 108, blackPlastic.shaded),
    plate(200, 200, 100, steel),
    repeat(
      5,
      (index) =>
        `<g transform="rotate(${index * 72 + 36} 200 200)">${path('M182 112H218L210 168H190Z', blackPlastic.plain)}</g>`,
    ),
    circle(200, 200, 26, castIron.plain),
    circle(200, 200, 14, steel.lit),
  ].join('');
