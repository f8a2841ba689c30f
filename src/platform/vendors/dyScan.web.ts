import type { dyScan as phoneScanner } from './dyScan';
import { recordCalls } from './recordCalls';

export const canScanCards = true;

/** Always returns the same sandbox card. */
export const dyScan: typeof phoneScanner = recordCalls('DyScan', {
  start(_apiKey: string) {},
  scanCard: async () => ({
    cardNumber: '4111111111111111',
    expiryMonth: 12,
    expiryYear: new Date().getFullYear() + 2,
  }),
});
