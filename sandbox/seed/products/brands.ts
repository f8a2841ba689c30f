/** The product brands, all invented. The colour is used for their boxes and drawings. */
export const partBrands = {
  kelmont: { name: 'Kelmont', code: 'KEL', colour: '#c8102e' },
  dovrell: { name: 'Dovrell', code: 'DVR', colour: '#1d3f72' },
  haldrix: { name: 'Haldrix', code: 'HDX', colour: '#5f6b76' },
  veldran: { name: 'Veldran', code: 'VLD', colour: '#0b7a75' },
  brenloch: { name: 'Brenloch', code: 'BRL', colour: '#2f6fb0' },
  corvald: { name: 'Corvald', code: 'CVD', colour: '#e07a1f' },
  fenwark: { name: 'Fenwark', code: 'FNW', colour: '#3f7d3a' },
  marrowby: { name: 'Marrowby', code: 'MRB', colour: '#d4a017' },
  osterby: { name: 'Osterby', code: 'OSB', colour: '#23305b' },
  pellworth: { name: 'Pellworth', code: 'PLW', colour: '#7a3e9d' },
  quillane: { name: 'Quillane', code: 'QLN', colour: '#10635f' },
  zephrine: { name: 'Zephrine', code: 'ZPH', colour: '#3c7dd9' },
  grayhollow: { name: 'Grayhollow', code: 'GRH', colour: '#4a4a4a' },
  tarnwick: { name: 'Tarnwick', code: 'TNW', colour: '#8c2f39' },
  ironbriar: { name: 'Ironbriar Performance', code: 'IBP', colour: '#b5121b' },
  sundrake: { name: 'Sundrake', code: 'SDK', colour: '#f0a202' },
} as const;

/**
 * Taken from the keys, so a line in the catalogue can't name a brand that has no entry above.
 * `createProduct` computes part of the barcode from this id, not from the display name: renaming a
 * key changes the barcodes of that brand's products, while changing a `name` affects only texts
 * and what is built from them, such as slugs.
 */
export type PartBrandId = keyof typeof partBrands;
