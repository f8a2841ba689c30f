/** The error for a card that can't be used. A plain object, not an `Error`. */
export class CreditCardError {
  readonly name: string;
  readonly message: string | undefined;

  constructor({ message, name = 'CreditCardError' }: { message?: string; name?: string }) {
    this.name = name;
    this.message = message;
  }
}
