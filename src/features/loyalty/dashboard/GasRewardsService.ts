import type { GasRewardsBalance, GasRewardsConfig, VelmoraProfile } from '@client/contract/customer/loyalty';
import { isEqual } from '@client/core/util/isEqual';
import { catchError, distinctUntilChanged, forkJoin, type Observable, of, switchMap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';

export type GasRewardsData = { phoneNumber: string; config?: GasRewardsConfig; balance: GasRewardsBalance };

type Profile$ = Observable<VelmoraProfile | undefined>;

/** Loads a member's fuel discounts. */
export const GasRewardsService = {
  /** Emits for each distinct profile: undefined without gas rewards, and after a failure, which ends the stream. */
  loadData: (
    profile$: Profile$,
    { retrieveConfig }: { retrieveConfig: boolean },
  ): Observable<GasRewardsData | undefined> =>
    profile$.pipe(
      distinctUntilChanged((previous, next) => isEqual(previous, next)),
      switchMap((profile) => {
        const phoneNumber = profile?.gasRewards?.phone;
        if (!phoneNumber) return of(undefined);
        return forkJoin({
          phoneNumber: of(phoneNumber),
          config: retrieveConfig ? APIClient.velmora.getGasRewardsConfig() : of(undefined),
          balance: APIClient.velmora.getGasRewardsBalance(),
        });
      }),
      catchError((error) => {
        logger.error('Error loading gas rewards data', error);
        return of(undefined);
      }),
    ),
  loadGasRewardsBalance: (profile$: Profile$) =>
    GasRewardsService.loadData(profile$, { retrieveConfig: false }),
  loadGasRewardsData: (profile$: Profile$) => GasRewardsService.loadData(profile$, { retrieveConfig: true }),
};
