import type { Barcode } from '@/ui/screen/CameraView';
import { findVinInBarcodes, findVinInText, isVin } from './vin';

const vin = '1HGCR2F84EA012344';
const other = '1FTFW1ET9DFC10312';

it.each([
  [vin, true],
  [vin.toLowerCase(), true],
  ['1M8GDM9AXKP042788', true],
  ['1HGCR2F85EA012344', false],
  ['1G6CB53P4P4000000', false],
  [`${vin}4`, false],
  [vin.slice(0, 16), false],
])('%s is a VIN: %s', (text, expected) => expect(isVin(text)).toBe(expected));

it.each<[string, Barcode[], string | undefined]>([
  ['a code', [{ data: vin, format: 'CODE_39' }], vin],
  ['a code of unknown format', [{ data: vin }], vin],
  ['a code with an I before the VIN', [{ data: `i${vin}`, format: 'CODE_39' }], vin],
  ['a code with more data', [{ data: `${vin},Honda,2014`, format: 'QR_CODE' }], vin],
  ['a code of products', [{ data: vin, format: 'EAN_13' }], undefined],
  ['another text', [{ data: 'https://example.com', format: 'QR_CODE' }], undefined],
  ['two codes', [{ data: vin }, { data: '123' }], undefined],
  ['no code', [], undefined],
])('reads %s', (_, barcodes, expected) => expect(findVinInBarcodes(barcodes)).toBe(expected));

it.each<[string, string[][], string | undefined]>([
  ['with words around it', [['VIN:', `I${vin}`]], vin],
  ['before another one', [['GVWR', `1HGCR2F85EA012344/${other}`], [vin]], other],
  ['broken into two words', [[vin.slice(0, 9), vin.slice(9)]], undefined],
])('finds a VIN in print %s', (_, lines, expected) => {
  const textBlocks = lines.map((words) => ({
    lines: [{ elements: words.map((value) => ({ value })) }],
  }));
  expect(findVinInText(textBlocks)).toBe(expected);
});
