/** Tokens of the known deals pages. The API may have others. */
export enum DealsPage {
  RebatesSweepstakes = 'DC_',
  Velmora = 'W1Z',
  CouponsAndDeals = 'Kms',
}
