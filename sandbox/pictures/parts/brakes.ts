/*
 * Builds the markup for brake parts from layered discs, ring segments and outlines, painted in
 * string order from back to front. Round parts share the centre 200, 200, which lets around and
 * ringPiece place holes, slots and linings by angle; a dark disc set slightly to the lower right
 * gives them thickness. The product's name selects variants of pads and rotors, while the drum and
 * the caliper ignore the look.
 */
import {
  around,
  blackPlastic,
  castIron,
  circle,
  copper,
  line,
  mix,
  moved,
  painted,
  path,
  plate,
  rect,
  ringPiece,
  rubber,
  shadow,
  steel,
} from '../draw';
import type { PartDrawing } from './Look';

export const brakePad: PartDrawing = ({ colour, name }) => {
  // Shoes share the product kind with pads, so the name has to tell them apart.
  if (/shoe/i.test(name)) return brakeShoes(colour);
  const lining = painted(/ceramic/i.test(name) ? '#7d8790' : '#4b4e52');
  const pad = (x: number, y: number) =>
    moved(
      x,
      y,
      path(
        'M0 40Q10 8 50 6L124 0Q138-14 152 0L226 6Q266 8 276 40L286 108Q288 124 270 124H6Q-12 124-10 108Z',
        mix(colour, '#000000', 0.15),
      ) +
        path('M0 40Q10 8 50 6L124 0Q138-14 152 0L226 6Q266 8 274 30L2 34Z', painted(colour).lit) +
        path('M26 44Q32 26 56 26H220Q244 26 250 44L258 104Q259 112 250 112H26Q17 112 18 104Z', lining.plain) +
        path('M26 44Q32 26 56 26H120L108 112H26Q17 112 18 104Z', lining.lit) +
        path('M220 26Q244 26 250 44L258 104Q259 112 250 112H226Z', lining.shaded) +
        rect(132, 26, 12, 86, lining.shaded),
    );
  // The second pad lies lower and further left, and is painted over the first.
  return shadow(200, 342, 150) + pad(76, 74) + pad(48, 208);
};

const brakeShoes = (colour: string) => {
  const lining = painted('#5c5148');
  // Draws one shoe of 140 degrees. Starts of 110 and 290 leave gaps of 40 degrees at the bottom
  // and top. The second shoe ends at 430, which works because the angles only go through sine and
  // cosine and the arc flag looks at their difference. The lining stops 12 degrees short of either
  // end.
  const shoe = (start: number) =>
    ringPiece(200, 200, [112, 126], [start, start + 140], painted(colour).plain) +
    ringPiece(200, 200, [84, 112], [start + 8, start + 132], steel.shaded) +
    ringPiece(200, 200, [126, 148], [start + 12, start + 128], start > 180 ? lining.lit : lining.plain) +
    ringPiece(200, 200, [126, 148], [start + 68, start + 72], lining.shaded);
  return [
    shadow(200, 364, 110),
    shoe(110),
    shoe(290),
    line('M142 150 258 150', copper.plain, 8),
    line('M142 250 258 250', painted('#0b7a75').plain, 8),
  ].join('');
};

export const rotor: PartDrawing = ({ name }) => {
  const isSlotted = /slotted/i.test(name);
  const isCoated = /coated/i.test(name);
  // Three holes repeated at 30 degree steps. They lie about 134, 111 and 90 from the centre,
  // within the band between the hub's edge at 82 and the rim at 150.
  const holes = around(
    12,
    200,
    200,
    circle(200, 66, 5, castIron.shaded) +
      circle(214, 90, 5, castIron.shaded) +
      circle(226, 114, 5, castIron.shaded),
  );
  // The start of 15 turns the slots by half a hole step. A slotted rotor gets the holes as well.
  const slots = around(6, 200, 200, line('M176 62Q200 84 208 116', castIron.shaded, 6), 15);
  return [
    shadow(206, 362, 120),
    circle(212, 206, 150, castIron.shaded),
    plate(200, 200, 150, steel),
    isSlotted ? holes + slots : '',
    circle(203, 203, 82, castIron.shaded),
    plate(200, 200, 78, isCoated ? castIron : steel),
    circle(200, 200, 30, '#ffffff'),
    circle(200, 200, 30, blackPlastic.shaded),
    around(5, 200, 200, circle(200, 146, 9, blackPlastic.shaded)),
  ].join('');
};

/**
 * The five lug holes lie 68 from the centre; the two small ones lie 108 out, at 36 and 216
 * degrees.
 */
export const drum: PartDrawing = () =>
  [
    shadow(206, 362, 120),
    circle(214, 208, 148, castIron.shaded),
    plate(200, 200, 148, castIron),
    circle(200, 200, 128, castIron.shaded),
    plate(200, 200, 122, steel),
    circle(200, 200, 38, blackPlastic.shaded),
    around(5, 200, 200, circle(200, 132, 10, blackPlastic.shaded)),
    around(2, 200, 200, circle(200, 92, 6, castIron.shaded), 36),
  ].join('');

export const caliper: PartDrawing = () => {
  const body = painted('#a9b3bb');
  // The bracket comes first: it reaches down to 130, and the body, starting at 120, covers its
  // lower edge.
  return [
    shadow(200, 338, 140),
    rect(66, 96, 268, 34, castIron.plain, 14),
    rect(66, 96, 268, 12, castIron.lit, 8),
    circle(88, 113, 9, blackPlastic.shaded),
    circle(312, 113, 9, blackPlastic.shaded),
    path(
      'M98 120H302Q330 150 326 214L310 306Q306 326 284 326H116Q94 326 90 306L74 214Q70 150 98 120Z',
      body.plain,
    ),
    path('M98 120H150L132 326H116Q94 326 90 306L74 214Q70 150 98 120Z', body.lit),
    path('M270 120H302Q330 150 326 214L310 306Q306 326 284 326H262Z', body.shaded),
    rect(150, 120, 100, 60, rubber.plain, 10),
    rect(150, 120, 100, 14, rubber.lit, 7),
    circle(200, 250, 52, body.shaded),
    plate(200, 248, 44, steel),
    circle(200, 248, 16, castIron.plain),
    rect(306, 250, 44, 20, copper.plain, 6),
  ].join('');
};
