import type { VelmoraCoupon } from '@client/contract/customer/loyalty';
import { catchError, map, type Observable, tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { toItsEnd } from '@/core/streams/toItsEnd';
import { getActiveCoupons, sumValues } from './velmoraCouponUtils';

const spentCodes = new Set<string>();

/** Leaves out what has been combined since the rewards were loaded. */
export const withoutSpent = (rewards: VelmoraCoupon[]) => rewards.filter(({ code }) => !spentCodes.has(code));

/** Merges some of the known rewards into a new one, which it emits. */
export function combineRewards(rewards: VelmoraCoupon[], known: VelmoraCoupon[]): Observable<VelmoraCoupon> {
  const codes = rewards.map(({ code }) => code);
  return toItsEnd(
    APIClient.velmora.combineCoupons(codes).pipe(
      catchError((failure) => findCombined(rewards, known, failure)),
      tap(() => {
        for (const code of codes) spentCodes.add(code);
      }),
    ),
  );
}

/** This or an earlier try may have succeeded, and only its response was lost. */
const findCombined = (rewards: VelmoraCoupon[], known: VelmoraCoupon[], failure: Error) =>
  APIClient.velmora.getCoupons().pipe(
    map((loaded) => {
      const active = getActiveCoupons(loaded);
      const isUnspent = active.some((reward) => isAmong(rewards, reward));
      const combined = active.find(
        (reward) => reward.value === sumValues(rewards) && !isAmong(known, reward),
      );
      if (isUnspent || !combined) throw failure;
      return combined;
    }),
    catchError(() => {
      throw failure;
    }),
  );

const isAmong = (rewards: VelmoraCoupon[], { code }: VelmoraCoupon) =>
  rewards.some((reward) => reward.code === code);
