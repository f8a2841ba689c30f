/** A card that can't be used. A plain record and no `Error`. */
export class CreditCardError {
  readonly name: string;
  readonly message: string | undefined;

  constructor({ message, name = 'CreditCardError' }: { message?: string; name?: string }) {
    this.name = name;
    this.message = message;
  }
}
