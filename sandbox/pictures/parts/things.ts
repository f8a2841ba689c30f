/*
 * Draws vehicles and everyday objects as SVG markup, mostly from a colour alone; the card and the
 * carton also print the brand. Most drawings derive plain, lit and shaded tones from that colour
 * and lay them over each other, so that flat shapes look rounded. The car and the truck share the
 * wheel and the glass, while other drawings stand on their own. Slanted objects such as the coupon
 * and the card are drawn level and wrapped in a transform.
 */
import {
  around,
  blackPlastic,
  castIron,
  circle,
  cylinder,
  ellipse,
  letters,
  line,
  painted,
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

// Objects that appear in content but are not for sale.

const glass = painted('#9cc3d9');

/**
 * Sizes are fractions of the tire radius, so a wheel scales as one: radius 36 gives a rim of about
 * 22.3 and a hub of 7.2. Vehicles paint their wheels last, because the body has no cut-out arches
 * and the wheels must cover its lower edge.
 */
const wheel = (x: number, y: number, radius: number) =>
  circle(x, y, radius, rubber.plain) +
  plate(x, y, radius * 0.62, steel) +
  circle(x, y, radius * 0.2, castIron.shaded);

/**
 * The plain path is the full silhouette. The lit and shaded paths retrace parts of its edge, so a
 * change to the outline has to be repeated in them or the tones will stick out.
 */
export const car: PartDrawing = ({ colour }) => {
  const body = painted(colour);
  return [
    shadow(200, 282, 184),
    path(
      'M18 236Q16 196 56 186L108 176 152 130Q160 122 174 122H254Q266 122 276 130L326 178 366 190Q386 198 384 236V248Q384 258 374 258H28Q18 258 18 248Z',
      body.plain,
    ),
    path(
      'M56 186 108 176 152 130Q160 122 174 122H254Q266 122 276 130L284 138H176Q166 138 160 144L118 186 40 206Z',
      body.lit,
    ),
    path('M18 232H384V248Q384 258 374 258H28Q18 258 18 248Z', body.shaded),
    path('M134 178 168 146Q172 142 180 142H208V178Z', glass.plain),
    path('M220 142H250Q258 142 264 148L296 178H220Z', glass.plain),
    path('M134 178 168 146Q172 142 180 142H188L156 178Z', glass.lit),
    path('M220 142H236L222 162Z', glass.lit),
    line('M214 142V226', body.shaded, 3),
    rect(228, 192, 22, 5, body.shaded, 2),
    path('M24 204 54 198 48 214H20Z', '#ffe9a3'),
    path('M384 206 360 202V216H384Z', '#cc1f36'),
    wheel(98, 252, 36),
    wheel(304, 252, 36),
  ].join('');
};

/**
 * The cargo bed has no shape of its own: the silhouette drops from y 110 to 170 at x 222. The lit
 * strip painted over that lower edge forms the rail.
 */
export const truck: PartDrawing = ({ colour }) => {
  const body = painted(colour);
  return [
    shadow(200, 294, 190),
    path(
      'M12 228Q12 194 44 186L98 178 126 122Q132 110 146 110H222V170H386V246Q386 256 376 256H22Q12 256 12 246Z',
      body.plain,
    ),
    path('M44 186 98 178 126 122Q132 110 146 110H222V124H152Q144 124 140 132L112 190 30 208Z', body.lit),
    path('M12 232H386V246Q386 256 376 256H22Q12 256 12 246Z', body.shaded),
    rect(222, 162, 168, 14, body.lit, 4),
    path('M120 178 146 130H174V178Z', glass.plain),
    rect(182, 130, 32, 48, glass.plain, 2),
    path('M120 178 146 130H158L134 178Z', glass.lit),
    line('M178 130V230M222 176V230', body.shaded, 3),
    path('M16 208 44 202V220H14Z', '#ffe9a3'),
    rect(376, 188, 10, 28, '#cc1f36', 3),
    wheel(86, 252, 42),
    wheel(316, 252, 42),
  ].join('');
};

export const motorcycle: PartDrawing = ({ colour }) => {
  const body = painted(colour);
  // One spoke runs from the wheel's centre at y 266 up to 224, and is repeated eight times about
  // the same centre. The hub is painted last to hide the point where the spokes meet.
  const spoked = (x: number) =>
    ring(x, 266, 56, 18, rubber.plain) +
    ring(x, 266, 44, 6, steel.plain) +
    around(8, x, 266, line(`M${x} 266V224`, steel.shaded, 3)) +
    circle(x, 266, 12, castIron.plain);
  // Both wheels come before the frame, so the fork and the exhaust pipe pass in front of them.
  return [
    shadow(200, 332, 180),
    spoked(86),
    spoked(314),
    line('M86 266 134 128', steel.plain, 12),
    line('M134 128 120 102 160 96', blackPlastic.plain, 9),
    circle(118, 150, 18, '#ffe9a3'),
    line('M200 284 314 266', castIron.plain, 12),
    path('M158 206H256L244 292H172Z', castIron.plain),
    repeat(5, (index) => rect(160, 214 + index * 13, 92, 6, castIron.lit, 3)),
    line('M230 288H340', steel.plain, 14),
    line('M230 284H336', steel.lit, 4),
    path('M134 172Q146 136 196 140L244 164 236 200H150Z', body.plain),
    path('M134 172Q146 136 196 140L214 148Q160 148 144 182Z', body.lit),
    path('M228 168Q262 184 300 160L340 164Q336 190 296 194L236 200Z', blackPlastic.plain),
    path('M228 168Q262 184 300 160L312 162Q270 192 232 184Z', blackPlastic.lit),
  ].join('');
};

export const gasPump: PartDrawing = ({ colour }) => {
  const body = painted(colour);
  // The hose starts at x 266, just inside the cabinet's right edge at 268, and is painted before
  // the cabinet so that the joint stays hidden. The price is fixed text and does not come from the
  // look.
  return [
    shadow(190, 356, 130),
    line('M266 226H296Q312 226 312 244V290Q312 312 330 312T348 290V160L316 118', rubber.plain, 12),
    path('M300 96 330 116 352 160H332L304 124Z', castIron.plain),
    rect(88, 52, 180, 300, body.plain, 16),
    rect(88, 52, 30, 300, body.lit, 14),
    rect(236, 52, 32, 300, body.shaded, 14),
    rect(118, 80, 120, 84, '#10222b', 8),
    letters(178, 134, 34, '$0.05', { fill: '#ffcc00', width: 100 }),
    path('M178 196Q212 240 212 262A34 34 0 0 1 144 262Q144 240 178 196Z', '#ffffff'),
    rect(72, 340, 212, 18, blackPlastic.plain, 6),
  ].join('');
};

export const gift: PartDrawing = ({ colour }) => {
  const box = painted(colour);
  // The ribbon stays dark whatever colour the box has.
  const ribbon = painted('#1e1e1e');
  // Painting order makes the box look closed. The bow goes under the lid, which starts at y 128
  // where the loops meet. The lid overhangs the box by 16 on each side and covers its top edge at
  // 176. The ribbon band comes last because it crosses both.
  return [
    shadow(200, 346, 140),
    line(
      'M200 128C160 40 96 50 104 92S170 128 200 128C240 40 304 50 296 92S230 128 200 128Z',
      ribbon.plain,
      18,
    ),
    rect(84, 176, 232, 166, box.plain, 8),
    rect(84, 176, 36, 166, box.lit, 8),
    rect(280, 176, 36, 166, box.shaded, 8),
    rect(68, 128, 264, 56, box.plain, 8),
    rect(68, 128, 264, 14, box.lit, 7),
    rect(178, 128, 44, 214, ribbon.plain),
    rect(178, 128, 12, 214, ribbon.lit),
  ].join('');
};

export const coupon: PartDrawing = ({ colour }) => {
  const paper = painted(colour);
  // The shaded copy lies 8 lower than the ticket and shows as its thickness. The arcs of radius 32
  // cut the notches into both sides. Nine dashes, 19 apart, run from y 114 to 276 and so stay
  // between the ticket's edges at 104 and 280.
  return `<g transform="rotate(-10 200 200)">${[
    path('M48 112H352V168A32 32 0 0 0 352 232V288H48V232A32 32 0 0 0 48 168Z', paper.shaded),
    path('M48 104H352V160A32 32 0 0 0 352 224V280H48V224A32 32 0 0 0 48 160Z', paper.plain),
    path('M48 104H352V118H48Z', paper.lit),
    repeat(9, (index) => rect(136, 114 + index * 19, 5, 10, '#1e1e1e', 2)),
    letters(244, 224, 92, '%', { fill: '#1e1e1e', width: 150 }),
    path('M92 172 98 186 113 187 102 197 105 212 92 204 79 212 82 197 71 187 86 186Z', '#1e1e1e'),
  ].join('')}</g>`;
};

export const recycling: PartDrawing = () => {
  const green = painted('#29855d');
  // One arrow is written out and repeated three times about (200, 200) to close the loop. Its lit
  // edge is part of the same string, so the light turns with each arrow.
  const arrow =
    path(
      'M176 66Q200 28 224 66L256 120 276 108 262 168 202 152 222 140 200 104 174 146 138 124Z',
      green.plain,
    ) + path('M176 66Q200 28 212 48L160 138 138 124Z', green.lit);
  // The shadow stays outside the repetition, since it must lie below the sign once and not turn
  // with the arrows.
  return shadow(200, 352, 120) + around(3, 200, 200, arrow);
};

/** For electric vehicles. */
export const plug: PartDrawing = ({ colour }) => {
  // Lead and prongs are painted first so that the grip covers their ends: the prongs reach y 130
  // while the grip starts at 120, and the lead begins at y 300, just above the grip's lower end at
  // 304.
  const grip = painted(colour);
  return [
    line('M200 300C200 372 320 380 336 310S250 220 330 130', blackPlastic.plain, 18),
    cylinder(146, 60, 22, 70, steel, 6),
    cylinder(232, 60, 22, 70, steel, 6),
    path('M112 120H288V206Q288 292 200 304 112 292 112 206Z', grip.plain),
    path('M112 120H148V222Q152 282 186 302 112 288 112 206Z', grip.lit),
    path('M256 120H288V206Q288 288 214 302 256 276 256 214Z', grip.shaded),
    path('M212 146 168 214H196L186 266 234 194H204Z', '#ffffff'),
  ].join('');
};

/**
 * The pages meet at x 200. Both columns of text end level although they start apart: the left has
 * five lines from y 190 in steps of 24, the right seven from 136 in steps of 25, and both arrive
 * at 286. The colour is used as given, without derived tones.
 */
export const article: PartDrawing = ({ colour }) =>
  [
    shadow(200, 340, 150),
    path('M200 110Q130 72 50 90V318Q130 300 200 336Z', whitePlastic.lit),
    path('M200 110Q270 72 350 90V318Q270 300 200 336Z', whitePlastic.plain),
    path('M200 110Q222 98 244 92V314Q220 322 200 336Z', whitePlastic.shaded),
    line('M50 326Q130 308 200 344 270 308 350 326', colour, 14),
    repeat(5, (index) =>
      line(`M78 ${190 + index * 24}Q126 ${182 + index * 24} 172 ${196 + index * 24}`, castIron.lit, 7),
    ),
    path('M74 112Q124 104 174 124V164Q124 146 74 154Z', colour),
    repeat(7, (index) =>
      line(`M262 ${136 + index * 25}Q300 ${122 + index * 25} 328 ${122 + index * 25}`, castIron.lit, 7),
    ),
  ].join('');

export const emergencyKit: PartDrawing = ({ colour }) => {
  const bag = painted(colour);
  // The handle ends at y 122 and the bag begins at 116, so painting the bag second hides the
  // handle's feet. The cross is one path with arms 44 wide, spanning 112 both ways about its
  // centre at (200, 244).
  return [
    shadow(200, 334, 160),
    line('M146 122V86Q146 66 166 66H234Q254 66 254 86V122', blackPlastic.plain, 16),
    rect(54, 116, 292, 214, bag.plain, 28),
    rect(54, 116, 48, 214, bag.lit, 26),
    rect(302, 116, 44, 214, bag.shaded, 24),
    rect(54, 160, 292, 10, bag.shaded),
    path('M178 188H222V222H256V266H222V300H178V266H144V222H178Z', '#ffffff'),
  ].join('');
};

/**
 * One arm with two pairs of side branches is enough, since it is repeated six times about the
 * centre. The branches start on the arm itself, at y 96 and 140, which keeps the strokes joined.
 */
export const snowflake: PartDrawing = () =>
  around(
    6,
    200,
    200,
    line('M200 200V54M200 96 168 66M200 96 232 66M200 140 174 116M200 140 226 116', '#5fb3e6', 16),
  );

export const washBucket: PartDrawing = ({ colour }) => {
  const bucket = painted(colour);
  // The rim ellipse goes over the bucket's top edge and the foam over the ellipse, so the foam
  // seems to rise from inside. Each bubble scales its highlight with its radius: 40 gives an
  // offset of 10 and a highlight of about 16.7.
  return [
    shadow(200, 350, 120),
    line('M84 150C96 26 304 26 316 150', steel.plain, 9),
    path('M76 150H324L296 326Q292 346 270 346H130Q108 346 104 326Z', bucket.plain),
    path('M76 150H112L138 346H130Q108 346 104 326Z', bucket.lit),
    path('M280 150H324L296 326Q292 346 270 346H256Z', bucket.shaded),
    ellipse(200, 150, 126, 22, bucket.shaded),
    ...[
      [122, 136, 30],
      [166, 122, 36],
      [220, 118, 40],
      [270, 132, 32],
      [196, 144, 34],
    ].map(
      ([x = 0, y = 0, radius = 0]) =>
        circle(x, y, radius, '#e8f4fb') + circle(x - radius / 4, y - radius / 4, radius / 2.4, '#ffffff'),
    ),
    rect(150, 212, 100, 62, '#ffcc00', 16),
    rect(150, 212, 100, 18, '#ffe27a', 9),
  ].join('');
};

export const card: PartDrawing = ({ brand, colour }) => {
  const plastic = painted(colour);
  // The shaded copy 8 lower forms the card's edge. The two circles on the right carry their
  // opacity in the last two hex digits, so the card shows through and they blend where they
  // overlap.
  return `<g transform="rotate(-8 200 200)">${[
    rect(46, 108, 308, 196, plastic.shaded, 18),
    rect(46, 100, 308, 196, plastic.plain, 18),
    path('M64 100H230L130 296H64Q46 296 46 278V118Q46 100 64 100Z', plastic.lit),
    rect(74, 150, 52, 40, '#f2cf6b', 6),
    line('M76 170H124M100 152V188', '#b8902c', 3),
    letters(76, 262, 28, brand, { anchor: 'start', width: 170 }),
    circle(290, 252, 24, '#ffffffaa'),
    circle(314, 252, 24, '#ffffff66'),
  ].join('')}</g>`;
};

/** A product's retail box. */
export const carton: PartDrawing = ({ brand, colour, name }) => {
  // The faces of the box share corners, such as (250, 156), which have to be moved together or
  // gaps open between the faces.
  const board = painted(colour);
  // Laid out level; the matrix at the end moves each point down by 0.12 of its x. That follows the
  // top edge of the front face, which falls 24 over a width of 198. At x 151 the shift is 18.12,
  // so the brand moves from y 190 to about 208.
  const print =
    letters(151, 190, 42, brand, { width: 176 }) +
    letters(151, 284, 19, name, { fill: '#1e1e1e', width: 176 });
  return [
    shadow(206, 346, 160),
    path('M52 132 158 100 350 140 250 156Z', board.lit),
    path('M250 156V346L350 318V140Z', board.shaded),
    path('M52 132 250 156V346L52 322Z', board.plain),
    path('M52 244 250 266V346L52 322Z', whitePlastic.lit),
    path('M250 266 350 244V318L250 346Z', whitePlastic.shaded),
    `<g transform="matrix(1 0.12 0 1 0 0)">${print}</g>`,
  ].join('');
};
