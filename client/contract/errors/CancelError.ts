/** The failure of a wait or a call that was given up on purpose. */
export class CancelError {
  readonly name = 'CancelError';
  readonly stack: string;

  constructor(readonly message: string) {
    this.stack = new Error(message).stack ?? '';
  }
}
