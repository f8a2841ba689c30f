export const constructWarrantyDetailsAccessibilityLabel = (warrantyDetails: string) =>
  `Warranty Information ${warrantyDetails.replace(' YR ', ' YEAR ')}`;
