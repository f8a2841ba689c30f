import type { Store } from '@client/contract/vehicles/store';
import { StyleSheet, View } from 'react-native';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { useDistanceToCurrentLocation } from '../info/useDistanceToCurrentLocation';
import { useStore } from '../info/useStore';
import { StoreDetailsMap } from '../map/StoreDetailsMap';
import { StoreDetails } from './StoreDetails';
import { StoreDetailsFooter } from './StoreDetailsFooter';
import { StoreDetailsHeader } from './StoreDetailsHeader';
import { useStoreChoice } from './useStoreChoice';

/** The screen of one store. */
export function StoreDetailsContainer() {
  const { storeId, distance: knownDistance, storeDetailsOptions } = useRouteParams('StoreDetails');
  const { data: store, loading } = useStore(storeId);
  const { selectedStoreId, selectStore } = useStoreChoice(storeDetailsOptions);
  const distance = useDistance(knownDistance, store);

  if (!loading && !store) {
    return (
      <View style={styles.notFound}>
        <ScaledText style={styles.notFoundText}>Sorry, the store details were not found!</ScaledText>
      </View>
    );
  }
  return (
    <ScreenLayout
      header={<StoreDetailsHeader store={store} />}
      footer={store && <StoreDetailsFooter store={store} />}
      withKeyboardAvoidingView={false}
    >
      {store && <StoreDetailsMap store={store} />}
      <Loading isLoading={loading} style={styles.body}>
        {store && (
          <StoreDetails
            store={store}
            distance={distance}
            isSelectedStore={storeId === selectedStoreId}
            selectStore={selectStore}
          />
        )}
      </Loading>
    </ScreenLayout>
  );
}

/** The distance that the caller passed, even 0, or else that from the device. */
function useDistance(distance: number | undefined, store: Store | undefined) {
  const fromDevice = useDistanceToCurrentLocation(store?.coordinates);
  return distance ?? fromDevice;
}

const styles = StyleSheet.create({
  body: { flexBasis: 0 },
  notFound: { flex: 1, justifyContent: 'center', padding: scale(16) },
  notFoundText: { ...typography.small, textAlign: 'center' },
});
