/** Lets callers of one job share the run in flight, unless one of them needs a run that starts after its call. */
export class SyncReuseRunner<Result> {
  private workInProgress: Promise<Result> | undefined;

  /** A forced run waits for the job in flight. It fails if that job fails, and otherwise runs its own. */
  async run({ forceRun }: { forceRun: boolean }, job: () => Promise<Result>): Promise<Result> {
    const current = this.workInProgress;
    if (current) {
      if (!forceRun) return current;
      await current;
    }

    const work = job().finally(() => {
      this.workInProgress = undefined;
    });
    this.workInProgress = work;
    return work;
  }
}
