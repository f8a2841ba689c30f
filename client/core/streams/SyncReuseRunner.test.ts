import { SyncReuseRunner } from './SyncReuseRunner';

/** Creates jobs that the test finishes by hand. */
function setUp() {
  const runner = new SyncReuseRunner<number>();
  const running: { resolve: (value: number) => void; reject: (failure: string) => void }[] = [];
  const job = () => new Promise<number>((resolve, reject) => running.push({ resolve, reject }));
  return { running, run: (forceRun: boolean) => runner.run({ forceRun }, job) };
}
const settle = () => new Promise((resolve) => setImmediate(resolve));

it('shares the run in flight and starts a new one after it', async () => {
  const { running, run } = setUp();
  const results = [run(false), run(false)];
  expect(running).toHaveLength(1);
  running[0]?.resolve(1);
  expect(await Promise.all(results)).toEqual([1, 1]);

  const next = run(false);
  running[1]?.reject('broken');
  await expect(next).rejects.toBe('broken');
  void run(false);
  expect(running).toHaveLength(3);
});

it('lets forced runs wait for the one in flight, then start their own', async () => {
  const { running, run } = setUp();
  const first = run(false);
  const forced = [run(true), run(true)];
  expect(running).toHaveLength(1);
  running[0]?.resolve(1);
  await settle();
  expect(running).toHaveLength(3);
  running[1]?.resolve(2);
  running[2]?.resolve(3);
  expect(await Promise.all([first, ...forced])).toEqual([1, 2, 3]);
});

it('fails a forced run with the one it waits for', async () => {
  const { running, run } = setUp();
  const results = [run(false), run(true)];
  running[0]?.reject('broken');
  await Promise.all(results.map((result) => expect(result).rejects.toBe('broken')));
  expect(running).toHaveLength(1);
});
