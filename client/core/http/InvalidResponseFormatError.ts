import { RiriHttpError } from '../../contract/errors/RiriHttpError';
import type { ErrorInit } from '../../contract/errors/typedErrors';

/** A successful response whose body is not the expected JSON. The API itself never sends this error. */
export class InvalidResponseFormatError extends RiriHttpError {
  constructor(init: ErrorInit = {}) {
    super({
      name: 'InvalidResponseFormatError',
      status: 500,
      message: 'The response format is not valid',
      ...init,
    });
  }
}
