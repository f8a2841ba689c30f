/**
 * The root of the errors that callers of the client see. A plain object and no `Error`: it travels as the failure of a
 * stream, is told apart by its class, and is never changed once built.
 */
export class BaseError {
  readonly name: string;
  readonly message: string | undefined;
  readonly stack: string;

  constructor({ name, message }: { name: string; message?: string }) {
    this.name = name;
    this.message = message;
    this.stack = new Error(message).stack ?? '';
  }
}
