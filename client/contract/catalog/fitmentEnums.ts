/** How a product fits a vehicle. The values are the display texts. */
export enum FitmentStatus {
  Exact = 'Exact Fit',
  DoesNotFit = 'Does Not Fit',
  Partial = 'May Not Fit',
}
