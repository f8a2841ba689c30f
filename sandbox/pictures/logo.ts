import { partBrands } from '../seed/products/brands';
import { pick, vary } from '../seed/vary';
import { letters, line, mix, path, picture, rect } from './draw';

const inks = ['#c8102e', '#1e1e1e', '#1d3f72', '#e07a1f', '#3f7d3a', '#23305b'];

/** A maker's name as a sign, always the same for the same name. */
export function drawLogo(name: string) {
  const brand = Object.values(partBrands).find((known) => known.name.toLowerCase() === name.toLowerCase());
  const ink = brand?.colour ?? pick(name, inks);
  const text = name.toUpperCase();
  const size = Math.min(84, 380 / Math.max(text.length, 4));
  const word = (fill: string, y = 160) =>
    letters(160, y + size * 0.36, size, text, { fill, width: 250, weight: 800 });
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
  ];
  return picture(320, 320, signs[vary(`${name} sign`, signs.length)]?.() ?? '');
}
