import type { Coordinates } from '@client/contract/vehicles/vehicle';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocation } from '@/core/device/useLocation';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale, shadow } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { TextButton } from '@/ui/controls/TextButton';
import { PlacesAutocompleteField } from '@/ui/forms/PlacesAutocompleteField';
import { useForm } from '@/ui/forms/useForm';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { CurrentLocationButton } from './CurrentLocationButton';
import { PERMISSION_RATIONALE } from './permissionRationale';
import type { GeocodeLocation } from './StoresService';
import { useStoreSearchSubmit } from './useStoreSearchSubmit';

interface Props {
  /** The place text of the current search. */
  searchLocation?: string;
  showingCurrentLocation: boolean;
  latestSearch?: object;
  showSearchAreaButton: boolean;
  isLoading: boolean;
  loadStoresFromLocationCoordinates: (coordinates: Coordinates) => void;
  loadStoresOnSearchSubmit: (searchPhrase: string, geocodeLocation?: GeocodeLocation) => void;
  loadStoresForRegion: () => void;
}

const iconSize = scale(24);
const initialValues = { storeSearchPhrase: '' };

/** The locator's place field with its two buttons. It floats over the top of the list or map. */
export function StoreSearchBar({
  searchLocation = '',
  showingCurrentLocation,
  latestSearch,
  showSearchAreaButton,
  isLoading,
  loadStoresFromLocationCoordinates,
  loadStoresOnSearchSubmit,
  loadStoresForRegion,
}: Props) {
  const { enabled } = useLocation();
  const { useField, updateForm } = useForm(initialValues);
  const place = useField('storeSearchPhrase');
  useEffect(() => {
    updateForm({ storeSearchPhrase: showingCurrentLocation ? '' : searchLocation });
  }, [updateForm, showingCurrentLocation, searchLocation]);
  const submit = useStoreSearchSubmit({ loadStoresOnSearchSubmit, loadStoresFromLocationCoordinates });

  return (
    <View style={styles.bar}>
      <PlacesAutocompleteField
        field={place}
        placeholder={enabled ? 'Current Location' : 'ZIP Code or City, State'}
        accessibilityLabel="Search Store"
        onSubmit={submit}
        useVirtualizedList={false}
        inputStyles={styles.input}
        suggestionsContainerStyle={styles.suggestionsCard}
        suggestionsStyle={styles.suggestions}
        rightActionComponentStyle={styles.locationButton}
        rightActionComponent={
          <CurrentLocationButton
            accessibilityLabel="Use your current location to find Stores near you"
            iconSize={iconSize}
            withInitialLoad
            isPinActive={showingCurrentLocation}
            latestEntry={place.value || latestSearch}
            loadFromLocation={loadStoresFromLocationCoordinates}
            permissionRationale={PERMISSION_RATIONALE}
          />
        }
      />
      {showSearchAreaButton && (
        <TextButton
          accessibilityLabel="Search this area"
          disabled={isLoading}
          aria-busy={isLoading}
          onPress={loadStoresForRegion}
          style={styles.areaButton}
        >
          <ScaledText style={typography.smallDemi}>Search this area</ScaledText>
          {isLoading && <LoadingIndicator visible size="small" style={styles.spinner} />}
        </TextButton>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: scale(16),
    right: 0,
    left: 0,
    zIndex: 1,
    paddingHorizontal: scale(16),
    pointerEvents: 'box-none',
  },
  input: { paddingRight: scale(42), ...shadow },
  // Otherwise the field's shadow would lift it above the button on Android.
  locationButton: { right: scale(16), elevation: shadow.elevation },
  suggestionsCard: { marginTop: scale(4), borderRadius: scale(8), backgroundColor: palette.pure, ...shadow },
  suggestions: { maxHeight: scale(200) },
  areaButton: {
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: scale(8),
    minHeight: scale(36),
    // With the field's own margins, 18 below it.
    marginTop: scale(2),
    paddingHorizontal: scale(16),
    borderRadius: scale(24),
    backgroundColor: palette.pure,
    ...shadow,
  },
  spinner: { ...ownSize, minWidth: 20 },
});
