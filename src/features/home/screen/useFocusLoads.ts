import { useNavigation } from '@react-navigation/native';
import { useCallback, useState } from 'react';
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
      store.getDefaultStoreId().subscribe(quietly);
      const profile = store
        .fetchVelmoraProfile()
        .pipe(manageIsLoadingFlag(setIsLoadingProfile))
        .subscribe(quietly);
      store.getGarage().pipe(manageIsLoadingFlag(setIsDefaultVehicleLoading)).subscribe(quietly);
      return () => profile.unsubscribe();
    }, [store]),
  );
  return { isDefaultVehicleLoading, isLoadingProfile };
}
