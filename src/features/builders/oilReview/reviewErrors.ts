import { ItemNotBuyableError, ItemNotShippableError } from '@client/contract/errors/typedErrors';

export const defaultProductErrorMessage = "We're sorry, some of the items are not available at this time.";
export const itemNotShippableErrorMessage = 'Home shipping unavailable for some of the selected products.';

/** What the shopper reads when the bundle could not be added to the cart. */
export function getErrorMessage(error: unknown): string {
  if (error instanceof ItemNotBuyableError) {
    return 'Some of the selected products currently are not available for purchase.';
  }
  return error instanceof ItemNotShippableError ? itemNotShippableErrorMessage : defaultProductErrorMessage;
}
