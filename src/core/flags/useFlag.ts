import { useValueObservable } from '../streams/useValueObservable';
import type { FlagOf } from './LaunchDarklyFlags';
import { LaunchDarklyService } from './LaunchDarklyService';

/**
 * Returns a flag's value as of mount, or the default until it has loaded.
 *
 *     const canCancel = useFlag(LaunchDarklyFlags.EnableOrderCancellation, true);
 *     const { slides } = useFlag<HomeSlides>(LaunchDarklyFlags.ConfigureHomeOffersCarousel, noSlides);
 */
export function useFlag<Value>(flag: FlagOf<Value>, defaultValue: Value): Value {
  return useValueObservable(() => LaunchDarklyService.retrieveFlag$(flag, defaultValue), [], defaultValue);
}
