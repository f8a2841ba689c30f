/** The California Proposition 65 warning that an item carries. */
export enum Prop65Value {
  CANCER = 'Cancer',
  REPRODUCTIVE = 'Reproductive',
  CANCER_AND_REPRODUCTIVE = 'Cancer_and_Reproductive',
}
