import { CreditCardError } from './CreditCardError';

/** Why the card gateway refuses a card, in its own words; nothing has checked them. */
export interface CybersourceResponseStatus {
  reason?: string;
  message?: string;
  details?: { message?: string }[];
}

/** The card gateway's refusal of a card. */
export class CybersourceError extends CreditCardError {
  constructor(readonly responseStatus: CybersourceResponseStatus) {
    const { details, message } = responseStatus;
    super({ name: 'CybersourceError', message: details?.[0]?.message || message });
  }

  get isValidationError(): boolean {
    return this.responseStatus.reason === 'VALIDATION_ERROR';
  }

  get details() {
    return this.responseStatus.details;
  }
}
