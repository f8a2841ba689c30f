/*
 * Draws a 320 by 320 logo from a name alone: ink and font size are derived first, then one of
 * several signs combines the name with a shape. Known brands take their own colour and a sign by
 * their position in partBrands; for other names, pick and vary choose both from the name.
 */
import { partBrands } from '../seed/products/brands';
import { pick, vary } from '../seed/vary';
import { circle, letters, line, mix, path, picture, rect, repeat } from './draw';

const inks = ['#c8102e', '#1e1e1e', '#1d3f72', '#e07a1f', '#3f7d3a', '#23305b'];

/** Draws a brand's logo. The same name always yields the same logo. */
export function drawLogo(name: string) {
  const brands = Object.entries(partBrands);
  // The name may be a brand's id or its full name. An unknown one gives -1, so the ink lookup
  // below falls back to inks.
  const place = brands.findIndex(([id, known]) =>
    [id, known.name.toLowerCase()].includes(name.toLowerCase()),
  );
  const ink = brands[place]?.[1].colour ?? pick(name, inks);
  const text = name.toUpperCase();
  // Four letters would give 95 and are capped at 84; ten give 38.
  const size = Math.min(84, 380 / Math.max(text.length, 4));
  const word = (fill: string, y = 160) =>
    letters(160, y + size * 0.36, size, text, { fill, width: 250, weight: 800 });
  // Functions, so that only the chosen sign is built. Known brands depend on the order: place 10
  // draws index 1.
  const signs = [
    () =>
      rect(10, 100, 300, 120, ink, 14) +
      rect(18, 108, 284, 104, mix(ink, '#ffffff', 0.16), 10) +
      word('#ffffff'),
    () => word(ink, 150) + path('M40 204Q160 176 280 196L276 206Q160 190 44 214Z', ink),
    () =>
      path('M44 96H310L276 224H10Z', ink) +
      `<g transform="skewX(-12) translate(34 0)">${word('#ffffff')}</g>`,
    () => line('M30 112H290M30 208H290', ink, 8) + word('#1e1e1e'),
    () =>
      `<ellipse cx="160" cy="160" rx="152" ry="76" fill="${ink}"/><ellipse cx="160" cy="160" rx="142" ry="67" fill="none" stroke="#fff" stroke-width="4"/>${word('#ffffff')}`,
    () => path('M160 62L232 160H196L160 111L124 160H88Z', ink) + word('#1e1e1e', 206),
    () =>
      circle(160, 116, 56, ink) +
      letters(160, 141, 70, text.charAt(0), { weight: 800 }) +
      word('#1e1e1e', 214),
    () =>
      repeat(3, (index) =>
        path(`M${84 + index * 50} 78h34l34 44l-34 44h-34l34 -44Z`, mix(ink, '#ffffff', 0.5 - index / 4)),
      ) + word('#1e1e1e', 210),
    () => path('M160 50L310 116V204L160 270L10 204V116Z', ink) + word('#ffffff'),
  ];
  // The shop's own brands take turns, so that few of them share a sign.
  const sign = place >= 0 ? place % signs.length : vary(`${name} sign`, signs.length);
  return picture(320, 320, signs[sign]?.() ?? '');
}
