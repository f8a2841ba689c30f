import { CancelError } from '@client/contract/errors/CancelError';
import { retryIf } from '@client/core/streams/retryIf';
import { useNavigation } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { defer, type Observable } from 'rxjs';
import { WebsiteUrlBuilder } from '@/core/catalog/WebsiteUrlBuilder';
import { useActions } from '@/core/store/useActions';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { manageIsLoadingFlag } from '@/core/streams/manageIsLoadingFlag';
import { getGarage } from '@/core/thunks/garageActions';
import { getDefaultStoreId } from '@/core/thunks/storesActions';
import { fetchVelmoraProfile } from '@/core/thunks/velmoraActions';
import { wunderkind } from '@/platform/vendors/wunderkind';
import { useScreenFocusEffect } from '@/ui/screen/useScreenFocusEffect';

const actions = { getDefaultStoreId, fetchVelmoraProfile, getGarage };

// After a failure the screen keeps what it last knew.
const quietly = { error: ignoreLoggedError };

/** An ended session cancels what is loading for its user. The guest who follows needs their own. */
const forWhoeverIsHere = <Value>(load: () => Observable<Value>) =>
  defer(load).pipe(retryIf((failure) => failure instanceof CancelError, 1));

/** Reports the visit, and reloads store id, loyalty profile and garage, each time the screen gains focus. */
export function useFocusLoads() {
  const store = useActions(actions);
  // The first load is about to start: the card must not flash before its skeleton.
  const [isDefaultVehicleLoading, setIsDefaultVehicleLoading] = useState(useNavigation().isFocused);
  const [isLoadingProfile, setIsLoadingProfile] = useState(false);

  useScreenFocusEffect(
    useCallback(() => {
      wunderkind.trackScreenViewEvent(WebsiteUrlBuilder.homeUrl, 'HOME');
      // The next screen needs the store and the vehicles too, and a member's start has emptied both: these run on.
      forWhoeverIsHere(store.getDefaultStoreId).subscribe(quietly);
      const profile = store
        .fetchVelmoraProfile()
        .pipe(manageIsLoadingFlag(setIsLoadingProfile))
        .subscribe(quietly);
      forWhoeverIsHere(store.getGarage)
        .pipe(manageIsLoadingFlag(setIsDefaultVehicleLoading))
        .subscribe(quietly);
      return () => profile.unsubscribe();
    }, [store]),
  );
  return { isDefaultVehicleLoading, isLoadingProfile };
}
