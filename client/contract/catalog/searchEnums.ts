export enum ProductSearchType {
  Regular = 'regular',
  /** The term was taken as a part number. */
  PartNumber = 'part_number',
}
