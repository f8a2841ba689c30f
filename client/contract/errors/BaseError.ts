/**
 * The base of the errors that callers of the client see. It is a plain, immutable object rather than an
 * `Error`: streams fail with it, and callers distinguish errors by class.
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
