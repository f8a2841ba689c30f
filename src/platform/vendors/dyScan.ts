import { recordCalls } from './recordCalls';

export interface ScannedCard {
  cardNumber: string;
  expiryMonth: number;
  expiryYear: number;
}

/** Whether the scanner is part of this build. Its buttons are hidden otherwise. */
export const canScanCards: boolean = false;

/** Reads payment cards with the camera. */
export const dyScan = recordCalls('DyScan', {
  start(_apiKey: string) {},
  /** Rejects if the shopper cancels. */
  async scanCard(_options: { showLogo: boolean; showOverlay: boolean }): Promise<ScannedCard> {
    throw new Error('The card scanner is not part of this build');
  },
});
