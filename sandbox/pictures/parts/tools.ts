/*
 * Draws hand tools, lifting gear and diagnostic scanners as SVG markup. The general tool drawing
 * is a switch: it tests the product name for one kind after another and passes the look to the
 * helper that draws that kind. The jack and the scanner choose between their variants themselves
 * and return early for the special ones. Long tools are mostly drawn upright and turned as a
 * group, so the coordinates in their helpers are those before rotation. Later strings cover
 * earlier ones, which the code relies on to hide joints.
 */
import {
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
  ring,
  ringPiece,
  rubber,
  shadow,
  steel,
  turned,
} from '../draw';
import type { Look, PartDrawing } from './Look';

export const socketSet: PartDrawing = ({ brand, colour, name }) => {
  // "40 piece" gives the label "40 PIECES". Without a count the label falls back to the name cut
  // after the drive size: "3/8 Inch Drive Ratchet" becomes "3/8 Inch DRIVE".
  const count = /(\d+) piece/i.exec(name)?.[1];
  const inlay = painted(colour);
  return [
    shadow(200, 344, 168),
    path('M52 66Q52 50 68 50H332Q348 50 348 66V176H52Z', blackPlastic.plain),
    path('M52 66Q52 50 68 50H332L316 66H68V176H52Z', blackPlastic.lit),
    rect(72, 70, 256, 92, inlay.plain, 6),
    letters(200, 118, 38, brand, { width: 220 }),
    letters(200, 146, 18, count ? `${count} PIECES` : name.replace(/ Drive.*/, ' DRIVE'), { width: 200 }),
    rect(36, 176, 328, 162, blackPlastic.plain, 14),
    rect(36, 176, 328, 16, blackPlastic.lit, 8),
    rect(52, 200, 296, 122, blackPlastic.shaded, 8),
    repeat(8, (index) => {
      // Sockets shrink from 17 to 8.6 along the row. The inner arc of the highlight uses the
      // radius less 4, so a longer row must keep the radius above 4.
      const radius = 17 - index * 1.2;
      // Centres run from 76 to 324.5, inside the tray that spans 52 to 348.
      const x = 76 + index * 35.5;
      return (
        circle(x, 226, radius, steel.plain) +
        circle(x - 2, 224, radius * 0.55, castIron.shaded) +
        path(
          `M${x - radius} 226a${radius} ${radius} 0 0 1 ${radius} ${-radius}v4a${radius - 4} ${radius - 4} 0 0 0 ${4 - radius} ${radius - 4}Z`,
          steel.lit,
        )
      );
    }),
    barrel(68, 262, 130, 18, steel, 8),
    barrel(66, 258, 64, 26, rubber, 12),
    circle(204, 271, 19, steel.plain),
    circle(204, 271, 8, castIron.plain),
    repeat(5, (index) => barrel(240 + index * 20, 256, 13, 50, steel, 3)),
    barrel(76, 298, 148, 10, steel, 5),
    rect(176, 164, 48, 22, steel.plain, 4),
  ].join('');
};

/**
 * The order of the tests settles names that fit twice: "Oil Filter Pliers" are drawn as pliers,
 * since that test comes before the filter one. A name that fits none of them gets plain wrenches.
 */
export const tool: PartDrawing = (look) => {
  const { name } = look;
  if (/screwdriver/i.test(name)) return screwdrivers(look);
  if (/plier/i.test(name)) return pliers(look);
  if (/torque/i.test(name)) return torqueWrench(look);
  if (/filter/i.test(name)) return strapWrench(look);
  if (/adjustable/i.test(name)) return adjustableWrench(look);
  return wrenches(/set/i.test(name) ? 4 : 1);
};

/** The open end grips a nut, the ring closes round it. */
const wrenches = (count: number) =>
  repeat(count, (index) => {
    // A single wrench stays in the middle; in a set of four the centres are 84, 158, 232 and 306.
    const x = count === 1 ? 200 : 84 + index * 74;
    // Read the transforms from right to left: (200, 200) is moved to the origin, the wrench is
    // scaled, moved to its place in the row and finally turned with the whole row. Without the
    // first move the scaling would also shift the wrench. The scale falls by 0.13 each time, from
    // 1 to 0.61 in a set of four, and would drop below zero from the ninth wrench on.
    return `<g transform="rotate(${count === 1 ? 38 : 12} 200 200) translate(${x} 200) scale(${1 - index * 0.13}) translate(-200 -200)">${[
      path('M184 96H216L212 310H188Z', steel.plain),
      path('M184 96H194L196 310H188Z', steel.lit),
      path('M209 96H216L212 310H208Z', steel.shaded),
      path('M183 30A42 42 0 1 0 217 30V72L200 84 183 72Z', steel.plain),
      path('M183 30A42 42 0 0 0 176 104Q170 70 183 62Z', steel.lit),
      path('M217 30A42 42 0 0 1 224 104Q232 70 217 62Z', steel.shaded),
      ring(200, 334, 27, 18, steel.plain),
      ringPiece(200, 334, [18, 36], [170, 260], steel.lit),
      ringPiece(200, 334, [18, 36], [0, 70], steel.shaded),
    ].join('')}</g>`;
  });

/**
 * The adjusting wheel is painted over the jaw. Its four light stripes, 8 apart, end at x 236 and
 * so stay within the wheel, which spans 206 to 240.
 */
const adjustableWrench = ({ colour }: Look) =>
  `<g transform="rotate(40 200 200)">${[
    cylinder(180, 196, 40, 176, painted(colour), 18),
    cylinder(184, 130, 32, 80, steel),
    path('M160 40 150 110Q158 146 200 146T252 108L246 84H206V40Q180 20 160 40Z', steel.plain),
    path('M160 40 150 110Q154 130 170 138L176 32Q168 32 160 40Z', steel.lit),
    path('M224 28H250L256 84H224Z', steel.shaded),
    rect(206, 96, 34, 22, castIron.plain, 4),
    repeat(4, (index) => rect(209 + index * 8, 96, 3, 22, castIron.lit)),
  ].join('')}</g>`;

/**
 * Even marks are 13 long and odd ones 8, which gives the shaft a scale of alternating long and
 * short lines.
 */
const torqueWrench = ({ colour }: Look) =>
  `<g transform="rotate(52 200 200)">${[
    cylinder(182, 236, 36, 150, painted(colour), 10),
    repeat(7, (index) => rect(182, 250 + index * 18, 36, 6, painted(colour).shaded)),
    cylinder(188, 90, 24, 150, steel),
    repeat(6, (index) => rect(190, 170 + index * 10, index % 2 ? 8 : 13, 3, castIron.shaded)),
    circle(200, 62, 38, steel.plain),
    path('M162 62A38 38 0 0 1 200 24V36A26 26 0 0 0 174 62Z', steel.lit),
    rect(186, 48, 28, 28, castIron.plain, 4),
  ].join('')}</g>`;

/**
 * The filter in the strap is a fixed orange, and only the handle takes the look's colour. Twelve
 * ribs at steps of 30 degrees complete the circle; another count needs another angle.
 */
const strapWrench = ({ colour }: Look) =>
  [
    circle(152, 158, 86, castIron.shaded),
    plate(152, 158, 82, painted('#e07a1f')),
    repeat(12, (index) => turned(index * 30, rect(147, 76, 10, 22, painted('#e07a1f').shaded, 4), 152, 158)),
    circle(152, 158, 44, painted('#e07a1f').lit),
    ring(152, 158, 94, 14, rubber.plain),
    ringPiece(152, 158, [90, 96], [180, 260], rubber.lit),
    `<g transform="rotate(-48 232 232)">${cylinder(212, 214, 40, 168, painted(colour), 16)}${rect(200, 196, 64, 40, steel.plain, 8)}${rect(200, 196, 64, 12, steel.lit, 6)}</g>`,
  ].join('');

const pliers = ({ colour, name }: Look) => {
  const grip = painted(colour);
  // Both jaw shapes have a straight edge at x 200, which is where the mirrored half meets this
  // one.
  const jaw = /needle/i.test(name)
    ? 'M186 150 194 14Q200 8 200 14V160Z'
    : 'M170 160 166 84Q170 44 200 34V160Z';
  // Describes the left half. Three strokes along similar curves, 30, 24 and 6 wide, build up the
  // grip from dark to light.
  const half =
    line('M192 180Q150 250 164 360', grip.shaded, 30) +
    line('M190 182Q147 250 160 356', grip.plain, 24) +
    line('M180 214Q150 264 154 336', grip.lit, 6) +
    path(jaw, steel.plain);
  // The inner group maps x to 400 - x for the right half and paints its jaw again in the shaded
  // tone. The left jaw is then repainted lit, outside that group, so the two differ although they
  // share one path. The rivet follows to cover the crossing, and the teeth come last.
  return `<g transform="rotate(32 200 200)">${half}<g transform="matrix(-1 0 0 1 400 0)">${half}${path(jaw, steel.shaded)}</g>${path(jaw, steel.lit)}${plate(200, 172, 28, steel)}${circle(200, 172, 9, castIron.shaded)}${repeat(5, (index) => rect(194, 70 + index * 14, 12, 4, castIron.plain))}</g>`;
};

const screwdrivers = ({ colour }: Look) =>
  repeat(3, (index) => {
    // The middle screwdriver is told apart by a dark handle, a pointed tip and a place 26 higher
    // than its neighbours.
    const handle = painted(index === 1 ? '#31373d' : colour);
    // The shadow is inside the group, so each screwdriver carries its own along.
    return `<g transform="translate(${-104 + index * 104} ${index === 1 ? -10 : 16})">${[
      shadow(200, 350, 36),
      cylinder(192, 40, 16, 160, steel, 2),
      path(index === 1 ? 'M192 40 200 16 208 40Z' : 'M188 22H212L208 44H192Z', steel.shaded),
      cylinder(172, 186, 56, 160, handle, 22),
      rect(172, 206, 56, 12, handle.shaded),
      repeat(2, (groove) => rect(186 + groove * 18, 232, 8, 84, handle.shaded, 4)),
    ].join('')}</g>`;
  });

export const jack: PartDrawing = ({ colour, name }) => {
  const body = painted(colour);
  if (/ramp/i.test(name)) {
    // x and y are the low front corner; the ramp is 230 long and 96 high. The ribs grow by 11 as
    // their tops rise by 11, so they share a lower end at y - 8.
    const ramp = (x: number, y: number) =>
      path(`M${x} ${y}H${x + 230}V${y - 96}H${x + 150}Z`, blackPlastic.plain) +
      path(
        `M${x} ${y}L${x + 150} ${y - 96}H${x + 230}V${y - 82}H${x + 156}L${x + 24} ${y}Z`,
        blackPlastic.lit,
      ) +
      repeat(5, (index) =>
        rect(x + 70 + index * 30, y - 22 - index * 11, 18, 14 + index * 11, blackPlastic.shaded, 3),
      );
    // The rear ramp goes first because the front one, which reaches up to y 224, overlaps its base
    // at 236.
    return shadow(200, 322, 176) + ramp(120, 236) + ramp(40, 320);
  }
  if (/stand/i.test(name)) {
    // x is the left foot, and the legs span 140. The post is 32 wide from x + 54, so it stands on
    // their middle at x + 70, and it is painted over them.
    const stand = (x: number) =>
      [
        path(
          `M${x} 336 ${x + 46} 170H${x + 94}L${x + 140} 336H${x + 112}L${x + 70} 200 ${x + 28} 336Z`,
          body.plain,
        ),
        path(`M${x} 336 ${x + 46} 170H${x + 58}L${x + 16} 336Z`, body.lit),
        path(`M${x + 84} 170H${x + 94}L${x + 140} 336H${x + 126}Z`, body.shaded),
        rect(x - 4, 330, 148, 12, body.shaded, 6),
        cylinder(x + 54, 76, 32, 120, steel),
        repeat(8, (index) => rect(x + 54, 92 + index * 12, 10, 6, castIron.plain)),
        path(`M${x + 30} 56H${x + 48}V68H${x + 92}V56H${x + 110}V84H${x + 30}Z`, steel.plain),
      ].join('');
    // The legs span 44 to 184 and 216 to 356, which sets the two stands evenly about the middle.
    return shadow(200, 340, 170) + stand(44) + stand(216);
  }
  // Names without "ramp" or "stand" end up here. The lever goes first so that the frame covers its
  // foot. The rating is the whole match in capitals, so "3 ton" prints as "3 TON"; without a match
  // the text is empty.
  return [
    shadow(200, 322, 176),
    line('M300 236 352 52', blackPlastic.plain, 16),
    line('M340 96 354 48', rubber.shaded, 26),
    path('M40 262H360V292H40Z', body.shaded),
    path('M40 250 104 232H356L360 278H40Z', body.plain),
    path('M40 250 104 232H356V242H110L44 262Z', body.lit),
    path('M250 240 110 150 96 172 214 250Z', body.shaded),
    path('M250 232 110 142 104 152 232 240Z', body.lit),
    cylinder(74, 120, 72, 26, steel, 6),
    rect(82, 108, 56, 14, rubber.plain, 5),
    ...[70, 330].map((x) => plate(x, 296, 26, castIron) + circle(x, 296, 9, steel.lit)),
    letters(180, 276, 24, /(\d+) ton/i.exec(name)?.[0]?.toUpperCase() ?? '', { width: 120 }),
  ].join('');
};

export const scanner: PartDrawing = ({ brand, colour, name }) => {
  const body = painted(colour);
  // The Bluetooth variant is a small adapter without a screen. It uses the colour but not the
  // brand.
  if (/bluetooth/i.test(name)) {
    return [
      shadow(200, 330, 100),
      path('M116 120H284L304 300Q304 322 282 322H118Q96 322 96 300Z', blackPlastic.plain),
      path('M116 120H144L130 322H118Q96 322 96 300Z', blackPlastic.lit),
      rect(126, 70, 148, 54, blackPlastic.shaded, 6),
      repeat(8, (index) => rect(138 + index * 16, 78, 8, 34, steel.plain, 2)),
      rect(132, 160, 136, 110, body.plain, 10),
      line('M178 190 222 234 200 256V174L222 196 178 240', '#ffffff', 8),
      circle(200, 300, 7, '#7be0c3'),
    ].join('');
  }
  // The lead starts at y 60, below the body's top edge at 54, so it must be painted before the
  // body to hide that end. The code on the screen is fixed text, not taken from the look.
  return [
    line('M200 60C200 10 330 14 336 90V140', rubber.plain, 14),
    rect(302, 136, 68, 44, blackPlastic.plain, 6),
    rect(312, 176, 48, 20, blackPlastic.shaded, 4),
    shadow(200, 368, 90),
    rect(104, 54, 192, 310, body.plain, 28),
    rect(104, 54, 32, 310, body.lit, 26),
    rect(268, 54, 28, 310, body.shaded, 24),
    rect(118, 74, 164, 272, blackPlastic.plain, 16),
    rect(132, 92, 136, 112, '#10222b', 8),
    letters(200, 138, 32, 'P0420', { fill: '#ffcc00', width: 116 }),
    rect(148, 156, 104, 8, '#3c5a68', 4),
    rect(148, 174, 72, 8, '#3c5a68', 4),
    letters(200, 232, 20, brand, { width: 110 }),
    plate(200, 286, 38, castIron),
    circle(200, 286, 15, body.plain),
    circle(148, 256, 9, '#7be0c3'),
    circle(252, 256, 9, '#cc1f36'),
  ].join('');
};
