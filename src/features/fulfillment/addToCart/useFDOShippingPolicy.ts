/*
 * Reads the flags that decide whether factory-direct shipping has its own wording, and gives them
 * to components as one object. The hook starts with an empty policy and replaces it when
 * `readPolicy` emits. The switch is read first, and the texts are requested only if it is on.
 */
import { forkJoin, type Observable, of, switchMap } from 'rxjs';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { defaultFdoLabel } from '../common/fulfillmentUtils';

export const fdoProcessingTimeWarning =
  'Processing and shipping time for this product may take longer than normal, even with expedited shipping options.';

export interface FDOShippingPolicy {
  /** Undefined until the flags are known. */
  isFDOShippingPolicyEnabled?: boolean;
  fdoFulfillmentTitle?: string;
  fdoFulfillmentSubtitle?: string;
  /**
   * Also undefined when the hook is called with `withDescription` false.
   */
  fdoFulfillmentDescription?: string;
}

const unknownPolicy: FDOShippingPolicy = {};

/** How factory-direct shipping is presented, as the flags were when the component appeared. */
export const useFDOShippingPolicy = (withDescription = true): FDOShippingPolicy =>
  useValueObservable(() => readPolicy(withDescription), [], unknownPolicy);

/** Emits once, with switch and texts together: every product card renders for it. */
function readPolicy(withDescription: boolean): Observable<FDOShippingPolicy> {
  const flags = LaunchDarklyService;
  // `forkJoin` emits when all its sources have completed, so a text flag whose stream stayed open
  // would leave the policy unknown.
  const enabledPolicy$ = forkJoin({
    isFDOShippingPolicyEnabled: of(true),
    fdoFulfillmentTitle: flags.retrieveFlag$(LaunchDarklyFlags.ConfigureFDOFulfillmentTitle, defaultFdoLabel),
    fdoFulfillmentSubtitle: flags.retrieveFlag$(
      LaunchDarklyFlags.ConfigureFDOFulfillmentSubtitle,
      'Shipping charges apply',
    ),
    fdoFulfillmentDescription: withDescription
      ? flags.retrieveFlag$(LaunchDarklyFlags.ConfigureFDOFulfillmentDescription, fdoProcessingTimeWarning)
      : of(undefined),
  });
  // When off, the policy holds false and no texts, which readers can tell from the empty starting
  // value.
  return flags
    .retrieveFlag$(LaunchDarklyFlags.EnableFDOShippingPolicy, true)
    .pipe(switchMap((isEnabled) => (isEnabled ? enabledPolicy$ : of({ isFDOShippingPolicyEnabled: false }))));
}
