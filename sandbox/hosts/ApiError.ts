import type { BadRequestError } from '@client/contract/errors/typedErrors';

/** A refusal in the commerce API's own form. Its name alone tells the app what went wrong. */
export class ApiError extends Error {
  override readonly name: string;
  readonly status: number;

  constructor(
    errorClass: typeof BadRequestError,
    message: string,
    readonly data?: unknown,
  ) {
    super(message);
    this.name = new errorClass().name;
    this.status = errorClass.status;
  }

  toJSON() {
    return { name: this.name, message: this.message, data: this.data };
  }
}
