import { escapeHtml } from '../escapeHtml';

// All drawings are lit from the upper left and share these materials, each with a lit, a plain and a shaded
// tone.

export interface Material {
  lit: string;
  plain: string;
  shaded: string;
}

export const steel: Material = { lit: '#edf1f4', plain: '#c6ced5', shaded: '#98a3ad' };
export const castIron: Material = { lit: '#8d969e', plain: '#6c757d', shaded: '#4c545b' };
export const blackPlastic: Material = { lit: '#4b535b', plain: '#31373d', shaded: '#1f2327' };
export const rubber: Material = { lit: '#3a4046', plain: '#262b30', shaded: '#171a1d' };
export const copper: Material = { lit: '#f0b27c', plain: '#d98d4a', shaded: '#a9652b' };
export const paper: Material = { lit: '#fffdf6', plain: '#f3ead3', shaded: '#d9cba8' };
export const whitePlastic: Material = { lit: '#ffffff', plain: '#eef1f4', shaded: '#ced5db' };

/** Makes a painted material from any colour. */
export const painted = (colour: string): Material => ({
  lit: mix(colour, '#ffffff', 0.28),
  plain: colour,
  shaded: mix(colour, '#000000', 0.26),
});

/** Mixes a share, from 0 to 1, of the second colour into the first. Both are "#rrggbb". */
export function mix(colour: string, other: string, share: number): string {
  const channels = (text: string) => [1, 3, 5].map((at) => Number.parseInt(text.slice(at, at + 2), 16));
  const second = channels(other);
  return `#${channels(colour)
    .map((value, index) => Math.round(value + ((second[index] ?? 0) - value) * share))
    .map((value) => value.toString(16).padStart(2, '0'))
    .join('')}`;
}

export const rect = (x: number, y: number, width: number, height: number, fill: string, radius = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`;

export const circle = (x: number, y: number, radius: number, fill: string) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`;

export const ring = (x: number, y: number, radius: number, width: number, colour: string) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="none" stroke="${colour}" stroke-width="${width}"/>`;

export const ellipse = (x: number, y: number, radiusX: number, radiusY: number, fill: string) =>
  `<ellipse cx="${x}" cy="${y}" rx="${radiusX}" ry="${radiusY}" fill="${fill}"/>`;

export const path = (outline: string, fill: string) => `<path d="${outline}" fill="${fill}"/>`;

export const line = (outline: string, colour: string, width: number) =>
  `<path d="${outline}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

export const turned = (degrees: number, content: string, x: number, y: number) =>
  `<g transform="rotate(${degrees} ${x} ${y})">${content}</g>`;

export const moved = (x: number, y: number, content: string, scale = 1) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${content}</g>`;

/** Repeats content around a centre. */
export const around = (count: number, x: number, y: number, content: string, start = 0) =>
  Array.from({ length: count }, (_, index) => turned(start + (index * 360) / count, content, x, y)).join('');

/** Repeats content, passing each copy its index. */
export const repeat = (count: number, content: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => content(index)).join('');

/** An upright cylinder, such as a can: lit on its left, shaded on its right. */
export const cylinder = (x: number, y: number, width: number, height: number, of: Material, radius = 0) =>
  rect(x, y, width, height, of.plain, radius) +
  rect(x + width * 0.1, y, width * 0.16, height, of.lit, Math.min(radius, width * 0.08)) +
  path(
    `M${x + width * 0.78} ${y}H${x + width - radius}q${radius} 0 ${radius} ${radius}V${y + height - radius}q0 ${radius} ${-radius} ${radius}H${x + width * 0.78}Z`,
    of.shaded,
  );

/** A horizontal cylinder: lit above, shaded below. */
export const barrel = (x: number, y: number, width: number, height: number, of: Material, radius = 0) =>
  rect(x, y, width, height, of.plain, radius) +
  rect(x, y + height * 0.1, width, height * 0.18, of.lit, Math.min(radius, height * 0.09)) +
  path(
    `M${x} ${y + height * 0.74}H${x + width}V${y + height - radius}q0 ${radius} ${-radius} ${radius}H${x + radius}q${-radius} 0 ${-radius} ${-radius}Z`,
    of.shaded,
  );

export const shadowColour = '#1e1e1e1c';

/** The shadow of an object on the ground. */
export const shadow = (x: number, y: number, radius: number) =>
  ellipse(x, y, radius, radius * 0.1, shadowColour);

interface Lettering {
  fill?: string;
  /** Longer texts are squeezed into this width, whatever the font. */
  width?: number;
  weight?: number;
  anchor?: 'start' | 'middle';
}

export function letters(
  x: number,
  y: number,
  size: number,
  content: string,
  { fill = '#ffffff', width = 400, weight = 700, anchor = 'middle' }: Lettering,
) {
  // A bold capital is about 0.72 times as wide as it is high, a lower-case letter 0.6.
  const natural =
    [...content].reduce((sum, letter) => sum + (/[A-Z0-9MW%]/.test(letter) ? 0.74 : 0.6), 0) * size;
  const fit = natural > width ? ` textLength="${width}" lengthAdjust="spacingAndGlyphs"` : '';
  return `<text x="${x}" y="${y}" font-size="${size}" font-weight="${weight}" text-anchor="${anchor}" fill="${fill}"${fit}>${escapeHtml(content)}</text>`;
}

/** A finished picture. Its size in pixels is also the size at which the app may show it. */
export const picture = (width: number, height: number, content: string, viewBox = `0 0 ${width} ${height}`) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${viewBox}" font-family="Jost, Futura, 'Avenir Next', 'Helvetica Neue', Arial, sans-serif">${content}</svg>`;

const onCircle = (x: number, y: number, radius: number, degrees: number) => {
  const angle = (degrees * Math.PI) / 180;
  return `${(x + radius * Math.cos(angle)).toFixed(1)} ${(y + radius * Math.sin(angle)).toFixed(1)}`;
};

/** A ring segment between two angles, measured clockwise from the right. */
export function ringPiece(
  x: number,
  y: number,
  [inner, outer]: [number, number],
  [from, to]: [number, number],
  fill: string,
) {
  const large = to - from > 180 ? 1 : 0;
  return path(
    `M${onCircle(x, y, outer, from)}A${outer} ${outer} 0 ${large} 1 ${onCircle(x, y, outer, to)}L${onCircle(x, y, inner, to)}A${inner} ${inner} 0 ${large} 0 ${onCircle(x, y, inner, from)}Z`,
    fill,
  );
}

/** A round plate of machined metal with its sheen, seen from the front. */
export const plate = (x: number, y: number, radius: number, of: Material) =>
  circle(x, y, radius, of.plain) +
  ringPiece(x, y, [0, radius], [200, 245], of.lit) +
  ringPiece(x, y, [0, radius], [252, 260], of.lit) +
  ringPiece(x, y, [0, radius], [20, 65], of.shaded) +
  ringPiece(x, y, [0, radius], [72, 80], of.shaded);
