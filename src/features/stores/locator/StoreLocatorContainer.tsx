import type { Store } from '@client/contract/vehicles/store';
import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useActions } from '@/core/store/useActions';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { refreshDefaultStoreId } from '@/core/thunks/storesActions';
import { scale } from '@/ui/base/scale';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { useStoreChoice } from '../details/useStoreChoice';
import { StoreSearchBar } from '../search/StoreSearchBar';
import { LocationSearchType } from '../search/StoresService';
import { StoreViewButton } from '../search/StoreViewButton';
import { useNearestStores } from '../search/useNearestStores';
import { StoreList } from './StoreList';
import { StoreLocatorMap } from './StoreLocatorMap';
import { useLocatorSearch } from './useLocatorSearch';

const actions = { refreshDefaultStoreId };

/** The "Store Finder" screen: stores around the device, a typed place or the map's area, as a list or a map. */
export function StoreLocatorContainer() {
  const { storeDetailsOptions } = useRouteParams('StoreLocator');
  const [isList, setIsList] = useState(true);
  const { search, setSelectedRegion, ...startSearch } = useLocatorSearch();
  const { stores, loading } = useNearestStores(search?.request);
  const { defaultStoreId, selectedStoreId, selectStore } = useStoreChoice(storeDetailsOptions);
  useDefaultStoreIdRefresh(stores);

  const searchPhrase = search?.request.searchPhrase;
  const view = {
    stores,
    selectedStoreId,
    selectStore,
    storeDetailsOptions,
    showMissingStoresMessage: !!search && !loading && stores.length === 0,
  };
  return (
    <ScreenLayout
      header={
        <StoreHeader title="Store Finder">
          <StoreViewButton withMapIcon={isList} onPress={() => setIsList(!isList)} />
        </StoreHeader>
      }
    >
      <StoreSearchBar
        {...startSearch}
        searchLocation={searchPhrase}
        showingCurrentLocation={search?.type === LocationSearchType.FROM_LOCATON_COORDINATES}
        latestSearch={search}
        showSearchAreaButton={!isList}
        isLoading={loading}
      />
      <Loading isLoading={loading && isList && !!searchPhrase} noUnmount>
        {isList ? (
          <StoreList {...view} defaultStoreId={defaultStoreId} />
        ) : (
          <StoreLocatorMap
            {...view}
            locationSearchType={search?.type}
            setSelectedRegion={setSelectedRegion}
          />
        )}
      </Loading>
    </ScreenLayout>
  );
}

/** Asks the server for the default store at first and with each new list, so that the marks follow it. */
function useDefaultStoreIdRefresh(stores: Store[]) {
  const thunks = useActions(actions);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each new list triggers a request
  useEffect(() => {
    // After a failure the stored id stays good enough.
    const refresh = thunks.refreshDefaultStoreId().subscribe({ error: ignoreLoggedError });
    return () => refresh.unsubscribe();
  }, [thunks, stores]);
}

const StoreHeader = ({ title, children }: { title: string; children: ReactNode }) => (
  <Pressable accessible={false} tabIndex={-1} onPress={Keyboard.dismiss}>
    <CustomHeader
      title={title}
      centerTitle
      rightComponent={<View style={styles.headerButton}>{children}</View>}
    />
  </Pressable>
);

const styles = StyleSheet.create({ headerButton: { padding: scale(8) } });
