/** The ways in which same-day delivery can fail. */
export type SameDayTrouble =
  'overForToday' | 'noWindow' | 'windowExpired' | 'noEstimate' | 'fewLeft' | 'noShippingData';

/**
 * Same-day delivery serves the ZIP codes that share their first three digits with a store's. These are served
 * too, but each always has a specific problem.
 */
export const sameDayTroubles: Readonly<Record<string, SameDayTrouble>> = {
  '43202': 'overForToday',
  '43203': 'noWindow',
  '43204': 'windowExpired',
  '43205': 'noEstimate',
  // At most one unit of each product can be delivered.
  '43210': 'fewLeft',
  '43212': 'noShippingData',
};
