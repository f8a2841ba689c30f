import type { BadRequestError } from '@client/contract/errors/typedErrors';

/** An error in the commerce API's format. The app identifies it by its name alone. */
export class ApiError extends Error {
  override readonly name: string;
  readonly status: number;

  constructor(
    errorClass: typeof BadRequestError,
    message: string,
    readonly data?: unknown,
  ) {
    super(message);
    this.name = errorClass.wireName;
    this.status = errorClass.status;
  }

  toJSON() {
    return { name: this.name, message: this.message, data: this.data };
  }
}
