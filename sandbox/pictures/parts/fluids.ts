/*
 * Draws bottles, jugs, tins and care products as SVG markup. A drawing reads the product name to
 * choose a container and often hands the whole look on: oil goes to the bottle or the jug with a
 * handle, tire care may go to the brush or the bottle, and the bottle may hand over to the tin.
 * The jug and the bottle share one label helper. Some helpers are constants defined below their
 * users, which works as long as no drawing is called while the module is still loading.
 */
import {
  blackPlastic,
  circle,
  cylinder,
  letters,
  line,
  type Material,
  mix,
  painted,
  path,
  rect,
  repeat,
  shadow,
  whitePlastic,
} from '../draw';
import type { Look, PartDrawing } from './Look';

/** "5W-30", "DOT 4" or "50/50": what people look for on a label. */
const grade = (name: string) => /\b(\d+W-?\d+|SAE \d+|DOT \d|50\/50|CVT|ATF)\b/i.exec(name)?.[1];

/**
 * x and y are the top left corner of the box. Callers spread a look into it, so brand, colour and
 * name travel along.
 */
interface Label extends Look {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** White below the brand's colour, with the grade or the first words of the name. */
function label({ x, y, width, height, brand, colour, name }: Label) {
  // A grade such as "5W-30" wins. Otherwise up to two words are taken, joined by a space or an
  // ampersand: "Brake Fluid, 12 ounce" gives "Brake Fluid" and "Wash & Wax Concentrate" gives
  // "Wash & Wax". If the name starts with a space or comma nothing matches and the full name is
  // used.
  const words = grade(name) ?? /^[^ ,]+( & | )?[^ ,]*/.exec(name)?.[0] ?? name;
  return (
    rect(x, y, width, height, '#ffffff', 6) +
    rect(x, y, width, height * 0.46, colour, 6) +
    rect(x, y + height * 0.36, width, height * 0.1, mix(colour, '#000000', 0.3)) +
    letters(x + width / 2, y + height * 0.28, height * 0.2, brand, { width: width - 16 }) +
    letters(x + width / 2, y + height * 0.76, height * 0.22, words, { fill: '#1e1e1e', width: width - 16 })
  );
}

export const oil: PartDrawing = (look) => {
  const isSmall = /1 quart/i.test(look.name);
  // Quart sizes leave here, so the mileage and conventional rules below affect only the jug.
  if (isSmall) return bottle(look);
  const body = painted(/high mileage/i.test(look.name) ? mix(look.colour, '#1e1e1e', 0.45) : look.colour);
  return handledJug(look, body, painted(/conventional/i.test(look.name) ? '#31373d' : '#ffcc00'));
};

/**
 * Order matters, since the first match wins: a name with both "winter" and "all-season" becomes
 * blue. The word boundary after red stops words such as "reducer" from matching.
 */
const liquids: [RegExp, string][] = [
  [/blue|summer|winter/i, '#3c8fd9'],
  [/red\b/i, '#d8434a'],
  [/all-season/i, '#8c6bd1'],
  [/long life|vehicles/i, '#7fbf3f'],
];

export const jug: PartDrawing = (look) => {
  const liquid = liquids.find(([word]) => word.test(look.name))?.[1] ?? look.colour;
  // Mixing in white makes the jug paler than the colour of the liquid itself.
  return handledJug(look, painted(mix(liquid, '#ffffff', 0.25)), blackPlastic);
};

/**
 * The opening behind the handle is not a hole but a darker patch painted over the body, so nothing
 * behind the jug shows through. The label comes last, and its box from x 112 to 292 stays inside
 * the body, which spans 96 to 308.
 */
function handledJug(look: Look, body: Material, cap: Material) {
  return [
    shadow(200, 356, 120),
    path(
      'M96 168Q96 136 124 122L160 104V84H232V104L290 122Q308 130 308 156V330Q308 354 284 354H120Q96 354 96 330Z',
      body.plain,
    ),
    path('M96 168Q96 136 124 122L160 104H176L126 140Q118 148 118 166V354Q96 352 96 330Z', body.lit),
    path('M268 115 290 122Q308 130 308 156V330Q308 354 284 354H276V150Z', body.shaded),
    // The opening behind the handle.
    path(
      'M232 132H262Q278 136 278 152V186Q278 196 266 192L236 172Q226 166 226 152V138Q226 132 232 132Z',
      mix(body.shaded, '#000000', 0.35),
    ),
    cylinder(164, 50, 64, 38, cap, 8),
    repeat(6, (index) => rect(172 + index * 9, 54, 3, 30, cap.shaded)),
    label({ ...look, x: 112, y: 206, width: 180, height: 126 }),
  ].join('');
}

export const bottle: PartDrawing = (look) => {
  // Injector products are excepted: "Fuel Injector Cleaner" contains "cleaner" but gets the bottle
  // with a screw cap.
  const isSpray =
    /spray|cleaner|detailer|remover|conditioner|shine/i.test(look.name) && !/injector/i.test(look.name);
  // Returns before the spray result is used, so a clay or paste cleaner still comes out as a tin.
  if (/paste|clay/i.test(look.name)) return tin(look);
  const isWide = /gallon|48 ounce/i.test(look.name);
  const x = isWide ? 116 : 132;
  // Both sides move together, so the bottle stays centred on 200: x 132 gives width 136, and x 116
  // gives 168. The label then takes 8 off each side.
  const width = 400 - 2 * x;
  // A spray keeps a white body and shows the look's colour in its trigger head instead.
  const body = painted(isSpray ? whitePlastic.plain : look.colour);
  const top = isSpray
    ? [
        cylinder(182, 84, 36, 34, painted(look.colour), 4),
        path('M150 46H236Q258 48 256 70L248 86H176V72H150Q140 58 150 46Z', look.colour),
        path('M150 46H236Q246 47 250 54H146Z', painted(look.colour).lit),
        line('M182 84Q172 108 156 116', painted(look.colour).shaded, 9),
      ]
    : [
        cylinder(172, 58, 56, 44, blackPlastic, 8),
        repeat(5, (index) => rect(180 + index * 9, 62, 3, 36, blackPlastic.shaded)),
      ];
  return [
    shadow(200, 356, width * 0.6),
    path(
      `M176 96H224V112Q${x + width} 130 ${x + width} 176V330Q${x + width} 354 ${x + width - 24} 354H${x + 24}Q${x} 354 ${x} 330V176Q${x} 130 176 112Z`,
      body.plain,
    ),
    path(`M176 96H190V112Q${x + 22} 140 ${x + 22} 180V354Q${x} 352 ${x} 330V176Q${x} 130 176 112Z`, body.lit),
    path(
      `M214 96H224V112Q${x + width} 130 ${x + width} 176V330Q${x + width} 354 ${x + width - 24} 354H${x + width - 30}V170Q${x + width - 34} 134 214 112Z`,
      body.shaded,
    ),
    ...top,
    label({ ...look, x: x + 8, y: 192, width: width - 16, height: 130 }),
  ].join('');
};

/**
 * The name is cut at its first comma, so "Paste Wax, 14 ounce" prints as "Paste Wax".
 */
const tin = (look: Look) =>
  [
    shadow(200, 316, 140),
    cylinder(76, 190, 248, 124, painted(look.colour), 12),
    cylinder(66, 156, 268, 46, whitePlastic, 10),
    letters(200, 258, 40, look.brand, { width: 190 }),
    letters(200, 292, 20, look.name.replace(/,.*/, ''), { width: 200 }),
  ].join('');

/**
 * The first match decides. "Tire Shine Gel" is passed to the bottle, where the word "shine" turns
 * it into a trigger spray.
 */
export const tireCare: PartDrawing = (look) => {
  if (/brush/i.test(look.name)) return wheelBrush(look);
  if (/gel|cleaner/i.test(look.name)) return bottle(look);
  return [
    shadow(200, 356, 70),
    cylinder(180, 54, 40, 30, whitePlastic, 6),
    rect(176, 60, 10, 8, blackPlastic.shaded),
    path('M150 100Q156 80 200 80T250 100V112H150Z', blackPlastic.lit),
    cylinder(142, 106, 116, 248, painted(look.colour), 12),
    circle(200, 280, 42, blackPlastic.plain),
    circle(200, 280, 24, whitePlastic.shaded),
    circle(200, 280, 9, blackPlastic.plain),
    letters(200, 162, 30, look.brand, { width: 100 }),
    letters(200, 192, 18, look.name.replace(/,.*/, ''), { width: 96 }),
  ].join('');
};

/**
 * The bristle tips form a dome: their y is 30 plus 5 for each step from the middle, so index 4
 * ends at 30 and index 0 and 8 at 50. The tips also spread 14.5 apart against 12 at the root.
 */
const wheelBrush = ({ colour }: Look) =>
  `<g transform="rotate(40 200 200)">${[
    cylinder(180, 180, 40, 180, painted(colour), 20),
    repeat(4, (index) => rect(180, 250 + index * 22, 40, 8, painted(colour).shaded)),
    path('M150 60Q200 10 250 60L262 150Q200 190 138 150Z', blackPlastic.plain),
    repeat(9, (index) =>
      line(
        `M${152 + index * 12} 154 ${142 + index * 14.5} ${30 + Math.abs(index - 4) * 5}`,
        index < 3 ? blackPlastic.lit : blackPlastic.shaded,
        6,
      ),
    ),
    rect(158, 148, 84, 36, painted(colour).lit, 12),
  ].join('')}</g>`;
