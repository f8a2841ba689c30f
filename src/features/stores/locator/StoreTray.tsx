import type { Store } from '@client/contract/vehicles/store';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { defer, EMPTY, map, type Observable, switchMap } from 'rxjs';
import { logger } from '@/core/api/logger';
import { LocationService } from '@/core/device/LocationService';
import { useLocation } from '@/core/device/useLocation';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { useTask } from '@/core/streams/useTask';
import { withLoading } from '@/core/streams/withLoading';
import type { Position } from '@/platform/device/geolocation';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { BottomRegularTray } from '@/ui/modals/BottomRegularTray';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { type SelectStore, useStoreChoice } from '../details/useStoreChoice';
import { PermissionRationaleModal } from '../search/PermissionRationaleModal';
import { PERMISSION_RATIONALE } from '../search/permissionRationale';
import { reportSearchFailure, StoresService, toGeocodeLocation } from '../search/StoresService';
import { NearbyStores } from './NearbyStores';
import { StoreTrayItem } from './StoreTrayItem';

interface Props {
  isVisible: boolean;
  hideTray: () => void;
  /** Called before `hideTray` when the shopper closes the tray without doing anything else. */
  trackTrayHiding?: () => void;
  selectedStore?: Store;
  /**
   * Replaces making a store the default one. The tray closes at the stream's first value. It stays open after a failure,
   * which is the caller's to show.
   */
  selectStore?: SelectStore;
  goToStoreLocator: () => void;
}

const SEARCH_RADIUS = 100;
const SHOWN_COUNT = 3;

/** Shows the selected store, and offers the nearest other ones and the store finder. */
export function StoreTray({
  isVisible,
  hideTray,
  trackTrayHiding,
  selectedStore,
  selectStore,
  goToStoreLocator,
}: Props) {
  const { enabled = false, location, askForLocation } = useLocation();
  const { data = [], loading } = useNearbyStores(isVisible && enabled, location);
  const [run, isSelecting] = useTask();
  const [isAskingForLocation, setIsAskingForLocation] = useState(false);

  const { selectStore: setDefaultStore } = useStoreChoice(undefined);
  const select = (storeId: string) =>
    run(() => (selectStore ?? setDefaultStore)(storeId), {
      next: () => hideTray(),
      error: (error) => logger.warn('Error selecting a store', error),
    });
  const enableLocation = () => {
    hideTray();
    setIsAskingForLocation(true);
    askForLocation({ rationale: PERMISSION_RATIONALE, useLocalRationale: true })
      .catch((error) => logger.error('Error asking for the location', error))
      .finally(() => setIsAskingForLocation(false));
  };

  return (
    <>
      <BottomRegularTray
        isVisible={isVisible}
        hideTray={() => {
          trackTrayHiding?.();
          hideTray();
        }}
        title="Select Your Store"
      >
        <ScrollView showsVerticalScrollIndicator={false} alwaysBounceVertical={false}>
          {selectedStore && <StoreTrayItem store={selectedStore} isSelected onActionTriggered={hideTray} />}
          <ScaledText accessibilityRole="header" style={[styles.heading, !enabled && styles.aboveNotice]}>
            Nearby Stores
          </ScaledText>
          <NearbyStores
            isLocationEnabled={enabled}
            isLoading={loading}
            stores={data.filter(({ id }) => id !== selectedStore?.id).slice(0, SHOWN_COUNT)}
            selectStore={select}
            onEnableLocationPress={enableLocation}
          />
        </ScrollView>
        <ActionButton
          onPress={() => {
            hideTray();
            goToStoreLocator();
          }}
          containerStyle={styles.finderButton}
        >
          Store Finder
        </ActionButton>
        {isSelecting && (
          <View style={styles.overlay}>
            <LoadingIndicator visible />
          </View>
        )}
      </BottomRegularTray>
      {isAskingForLocation && (
        <PermissionRationaleModal
          permissionRationale={PERMISSION_RATIONALE}
          close={() => setIsAskingForLocation(false)}
        />
      )}
    </>
  );
}

/** Loads afresh whenever `isWanted` turns true. Otherwise the state stays, so that a closing tray keeps its rows. */
const useNearbyStores = (isWanted: boolean, lastPosition: Position | undefined) =>
  usePlainObservable(
    (isWanted$, lastPosition$) =>
      isWanted$.pipe(
        switchMap((wanted) => (wanted ? loadNearbyStores(lastPosition$).pipe(withLoading()) : EMPTY)),
      ),
    [isWanted, lastPosition],
    { retryOnScreenFocus: false, onError: (error) => reportSearchFailure(error, 'Error loading stores') },
  );

const loadNearbyStores = (lastPosition: { readonly value?: Position }): Observable<Store[]> =>
  defer(() => LocationService.getCurrentLocation()).pipe(
    switchMap((currentPosition) => {
      // Indoors a new position often takes too long.
      const position = currentPosition ?? lastPosition.value;
      return StoresService.fetchNearestStoresWithDefaultValue(
        position && {
          searchPhrase: '',
          geocodeLocation: toGeocodeLocation(position.coords),
          radius: SEARCH_RADIUS,
          // The selected store may be among them.
          count: SHOWN_COUNT + 1,
        },
      );
    }),
    map(({ stores }) => stores),
  );

const styles = StyleSheet.create({
  heading: { ...typography.bodyDemi, marginTop: scale(8), fontSize: scaleFont(15) },
  aboveNotice: { marginBottom: scale(24) },
  finderButton: { marginTop: scale(12) },
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: palette.semiTransparent },
});
