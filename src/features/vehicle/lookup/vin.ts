import type { TextBlock } from '@/platform/device/readPrintedText';
import type { Barcode } from '@/ui/screen/CameraView';

const pattern = '[A-HJ-NPR-Z\\d]{8}[\\dX][A-HJ-NPR-Z\\d]{8}';
const wholeVin = new RegExp(`^${pattern}$`, 'i');
const vinCandidates = new RegExp(pattern, 'gi');

const letterValues: Record<string, number> = {
  ...{ A: 1, B: 2, C: 3, D: 4, E: 5, F: 6, G: 7, H: 8 },
  ...{ J: 1, K: 2, L: 3, M: 4, N: 5, P: 7, R: 9 },
  ...{ S: 2, T: 3, U: 4, V: 5, W: 6, X: 7, Y: 8, Z: 9 },
};
const weights = [8, 7, 6, 5, 4, 3, 2, 10, 0, 9, 8, 7, 6, 5, 4, 3, 2];

/** Whether the text is a VIN by its check digit, as North American ones are (49 CFR part 565). */
export function isVin(text: string): boolean {
  if (!wholeVin.test(text)) return false;
  const characters = [...text.toUpperCase()];
  const values = characters.map((character) => letterValues[character] ?? Number(character));
  const remainder = weights.reduce((sum, weight, index) => sum + weight * (values[index] ?? 0), 0) % 11;
  return characters[8] === (remainder === 10 ? 'X' : String(remainder));
}

// Product barcode formats, which never hold a VIN.
const excludedFormats = ['UPC_E', 'UPC_A', 'ITF', 'EAN_8', 'EAN_13', 'CODE_93', 'CODABAR'];

const isExcludedBarcodeFormat = ({ format }: Barcode) =>
  format !== undefined && excludedFormats.includes(format);

/** Returns the VIN if exactly one barcode is in view and holds one. */
export function findVinInBarcodes([barcode, ...others]: readonly Barcode[]): string | undefined {
  if (!barcode || others.length > 0 || isExcludedBarcodeFormat(barcode)) return undefined;
  // More data may follow after a comma, and an I may come before.
  const text = barcode.data.replace(/,.*/s, '').replace(/^I/i, '');
  return isVin(text) ? text : undefined;
}

/** The first VIN in printed text. */
export const findVinInText = (textBlocks: readonly TextBlock[]): string | undefined =>
  textBlocks
    .flatMap(({ lines }) => lines.flatMap(({ elements }) => elements))
    .flatMap(({ value }) => value.match(vinCandidates) ?? [])
    .find(isVin);
