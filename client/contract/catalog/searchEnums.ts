export enum ProductSearchType {
  Regular = 'regular',
  /** The term was interpreted as a part number. */
  PartNumber = 'part_number',
}
