import type { VelmoraProfile } from '@client/contract/customer/loyalty';
import { loggedMessages } from '@test/log';
import { serveApi, signIn } from '@test/serveApi';
import { concat, lastValueFrom, NEVER, of, take, toArray } from 'rxjs';
import { fakeMember } from '../rewards/rewardsFixture';
import { GasRewardsService } from './GasRewardsService';

const balance = { combinedRewardAmount: 0.1, promotions: [] };
const member = (phone: string): VelmoraProfile => fakeMember({ gasRewards: { phone } });
beforeEach(() => signIn());

test('only the latest profile with a phone gets a balance', async () => {
  serveApi({ 'GET /velmora/gasRewards/balance': { data: balance } });
  const profile$ = of(undefined, member(''), member(''), member('1'), member('2'));
  const results = await lastValueFrom(
    GasRewardsService.loadGasRewardsBalance(profile$).pipe(take(3), toArray()),
  );
  expect(results).toEqual([undefined, undefined, { phoneNumber: '2', balance }]);
});

test('a failed configuration discards the balance and ends the stream', async () => {
  serveApi({
    'GET /velmora/gasRewards/balance': { data: balance },
    'GET /velmora/gasRewards/config': { status: 400 },
  });
  const data$ = GasRewardsService.loadGasRewardsData(concat(of(member('1')), NEVER));
  expect(await lastValueFrom(data$.pipe(toArray()))).toEqual([undefined]);
  expect(loggedMessages('error')).toContain('Error loading gas rewards data');
});
