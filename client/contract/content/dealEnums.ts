/** Tokens of the known pages of deals; the API may know others. */
export enum DealsPage {
  RebatesSweepstakes = 'DC_',
  Velmora = 'W1Z',
  CouponsAndDeals = 'Kms',
}
