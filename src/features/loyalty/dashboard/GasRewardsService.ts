import type { GasRewardsBalance, GasRewardsConfig, VelmoraProfile } from '@client/contract/customer/loyalty';
import { isEqual } from '@client/core/util/isEqual';
import { catchError, distinctUntilChanged, forkJoin, type Observable, of, switchMap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { keepFresh } from '@/core/streams/keepFresh';
import { onceOnline } from '@/core/streams/onceOnline';

export type GasRewardsData = { phoneNumber: string; config?: GasRewardsConfig; balance: GasRewardsBalance };

type Profile$ = Observable<VelmoraProfile | undefined>;

/** Emits for each distinct profile: undefined without gas rewards, and after a failure, which ends the stream. */
const loadData = (
  profile$: Profile$,
  { retrieveConfig }: { retrieveConfig: boolean },
): Observable<GasRewardsData | undefined> =>
  profile$.pipe(
    distinctUntilChanged((previous, next) => isEqual(previous, next)),
    switchMap((profile) => {
      const phoneNumber = profile?.gasRewards?.phone;
      if (!phoneNumber) return of(undefined);
      const load = () =>
        forkJoin({
          phoneNumber: of(phoneNumber),
          config: retrieveConfig ? APIClient.velmora.getGasRewardsConfig() : of(undefined),
          balance: APIClient.velmora.getGasRewardsBalance(),
        }).pipe(onceOnline());
      // Each visit to Home makes a new card, so only the dashboard's data grow old.
      return retrieveConfig ? keepFresh(load) : load();
    }),
    catchError((error) => {
      logger.error('Error loading gas rewards data', error);
      return of(undefined);
    }),
  );

/** Loads a member's fuel discounts. */
export const GasRewardsService = {
  loadGasRewardsBalance: (profile$: Profile$) => loadData(profile$, { retrieveConfig: false }),
  loadGasRewardsData: (profile$: Profile$) => loadData(profile$, { retrieveConfig: true }),
};
