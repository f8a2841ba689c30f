/** Runs tasks strictly one after another, in the order they came. */
export class PromiseQueue {
  private sync: Promise<unknown> = Promise.resolve();

  enqueue<Result>(task: () => Result | Promise<Result>): Promise<Result> {
    const result = this.sync.then(task);
    // A failure belongs to its caller alone; the next task runs all the same.
    this.sync = result.catch(() => undefined);
    return result;
  }
}
