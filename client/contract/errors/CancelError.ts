/** The error of a wait or a call that was cancelled on purpose. */
export class CancelError {
  readonly name = 'CancelError';
  readonly stack: string;

  constructor(readonly message: string) {
    this.stack = new Error(message).stack ?? '';
  }
}
