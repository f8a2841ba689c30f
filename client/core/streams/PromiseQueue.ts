/** Runs tasks strictly one after another, in the order they were queued. */
export class PromiseQueue {
  private sync: Promise<unknown> = Promise.resolve();

  enqueue<Result>(task: () => Result | Promise<Result>): Promise<Result> {
    const result = this.sync.then(task);
    // A failure only affects its own caller; the next task still runs.
    this.sync = result.catch(() => undefined);
    return result;
  }
}
