import { plainStorage } from '@/platform/storage/plainStorage';

const HOUR = 3_600_000;

/** Lets something happen once in so many hours, across restarts of the app. */
export class PersistedThrottle {
  constructor(
    private readonly key: string,
    private readonly hours: number,
  ) {}

  async isAllowed(): Promise<boolean> {
    const last = await plainStorage.getItem(this.key);
    return last === null || Date.now() - Number(last) >= this.hours * HOUR;
  }

  recordAction(): Promise<void> {
    return plainStorage.setItem(this.key, String(Date.now()));
  }
}
