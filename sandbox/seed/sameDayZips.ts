/** What can keep a delivery from coming the same day. */
export type SameDayTrouble =
  'overForToday' | 'noWindow' | 'windowExpired' | 'noEstimate' | 'fewLeft' | 'noShippingData';

/**
 * Same-day delivery serves the ZIP codes that begin as that of a store does, with three digits. These are served too,
 * but something always goes wrong there.
 */
export const sameDayTroubles: Readonly<Record<string, SameDayTrouble>> = {
  '43202': 'overForToday',
  '43203': 'noWindow',
  '43204': 'windowExpired',
  '43205': 'noEstimate',
  // One piece of everything.
  '43210': 'fewLeft',
  '43212': 'noShippingData',
};
