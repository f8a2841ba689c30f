import { observableFromAsync } from '@client/core/streams/observableFromAsync';
import dayjs from 'dayjs';
import { defer, EMPTY, type Observable, switchMap, timer } from 'rxjs';
import { logger } from '@/core/api/logger';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { getLastInAppReviewTimestamp } from '@/core/store/appLifecycle';
import { readStore } from '@/core/store/readStore';
import { StateStoreHolder } from '@/core/store/StateStoreHolder';
import { getVelmoraProfile } from '@/core/store/velmora';
import { updateLastInAppReviewTimestamp } from '@/core/thunks/appLifecycleActions';
import { AppReviewModule } from '@/platform/system/AppReviewModule';

/** Asks loyalty members of chosen tiers to rate the app, at most once in six months. */
class AppReviewServiceImpl {
  async getInAppReviewTiers(): Promise<string[]> {
    const tiers = await LaunchDarklyService.retrieveFlag<string>(
      LaunchDarklyFlags.ConfigureInAppReviewTiers,
      'elite,vip',
    );
    return tiers.split(',').map((tier) => tier.trim());
  }

  getInAppReviewDelay(): Promise<number> {
    return LaunchDarklyService.retrieveFlag<number>(LaunchDarklyFlags.ConfigureInAppReviewDelay, 2000);
  }

  async verifyUserTier(): Promise<boolean> {
    const tiers = await this.getInAppReviewTiers();
    const own = (readStore(getVelmoraProfile)?.tierName || 'none').toLowerCase();
    return tiers.some((tier) => tier.toLowerCase() === own);
  }

  verifyReviewFrequency(): boolean {
    const last = readStore(getLastInAppReviewTimestamp);
    return !last || dayjs().isAfter(dayjs(last).add(6, 'month'));
  }

  async canRequestReview(): Promise<boolean> {
    return this.verifyReviewFrequency() && this.verifyUserTier();
  }

  /** Once started, it runs to its end even if the subscriber leaves. */
  requestReview(): Observable<void> {
    return observableFromAsync(async () => {
      if (!(await this.canRequestReview())) return;
      AppReviewModule.requestReview().catch((error) => logger.warn('Error requesting in-app review', error));
      StateStoreHolder.store?.dispatch(updateLastInAppReviewTimestamp(Date.now()));
    });
  }

  requestReviewDelayed(): Observable<void> {
    return defer(() => (this.verifyReviewFrequency() ? this.getInAppReviewDelay() : EMPTY)).pipe(
      switchMap((delay) => timer(delay)),
      switchMap(() => this.requestReview()),
    );
  }
}

export const AppReviewService = new AppReviewServiceImpl();
