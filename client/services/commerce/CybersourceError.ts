import { CreditCardError } from './CreditCardError';

/** The card gateway's reason for rejecting a card, not validated. */
export interface CybersourceResponseStatus {
  reason?: string;
  message?: string;
  details?: { message?: string }[];
}

/** The error for a card that the gateway rejected. */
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
