import { useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { WebsiteUrlBuilder } from '@/core/catalog/WebsiteUrlBuilder';
import { useActions } from '@/core/store/useActions';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { manageIsLoadingFlag } from '@/core/streams/manageIsLoadingFlag';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';
import { getGarage } from '@/core/thunks/garageActions';
import { getDefaultStoreId } from '@/core/thunks/storesActions';
import { fetchVelmoraProfile } from '@/core/thunks/velmoraActions';
import { wunderkind } from '@/platform/vendors/wunderkind';
import { useScreenFocusEffect } from '@/ui/screen/useScreenFocusEffect';

const actions = { getDefaultStoreId, fetchVelmoraProfile, getGarage };

/**
 * Reports the visit, and reloads store id, loyalty profile and garage, each time the screen gains focus. The three load again
 * when the network is back.
 */
export function useFocusLoads() {
  const store = useActions(actions);
  // The first load is about to start: the card must not flash before its skeleton.
  const [isDefaultVehicleLoading, setIsDefaultVehicleLoading] = useState(useNavigation().isFocused);
  const [isLoadingProfile, setIsLoadingProfile] = useState(false);

  // These run on when the shopper leaves: the next screens need them too, and a member's start has emptied all three.
  const load = useCallback(() => {
    const error = ignoreLoggedError;
    store.getDefaultStoreId().subscribe({ error });
    store.fetchVelmoraProfile().pipe(manageIsLoadingFlag(setIsLoadingProfile)).subscribe({ error });
    store.getGarage().pipe(manageIsLoadingFlag(setIsDefaultVehicleLoading)).subscribe({ error });
  }, [store]);
  useScreenFocusEffect(
    useCallback(() => {
      wunderkind.trackScreenViewEvent(WebsiteUrlBuilder.homeUrl, 'HOME');
      load();
    }, [load]),
  );
  useEffect(() => {
    const returns = networkIsBack$.subscribe(load);
    return () => returns.unsubscribe();
  }, [load]);
  return { isDefaultVehicleLoading, isLoadingProfile };
}
