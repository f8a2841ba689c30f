import { useValueObservable } from '../streams/useValueObservable';
import type { FlagOf } from './LaunchDarklyFlags';
import { LaunchDarklyService } from './LaunchDarklyService';

/**
 * A flag as it was when the component appeared, and the default until it is known.
 *
 *     const canCancel = useFlag(LaunchDarklyFlags.EnableOrderCancellation, true);
 *     const { slides } = useFlag<HomeSlides>(LaunchDarklyFlags.ConfigureHomeOffersCarousel, noSlides);
 */
export function useFlag<Value>(flag: FlagOf<Value>, defaultValue: Value): Value {
  return useValueObservable(() => LaunchDarklyService.retrieveFlag$(flag, defaultValue), [], defaultValue);
}
