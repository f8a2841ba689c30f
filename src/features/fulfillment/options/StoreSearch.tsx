import type { Coordinates } from '@client/contract/vehicles/vehicle';
import { type LayoutChangeEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CurrentLocationButton } from '@/features/stores/search/CurrentLocationButton';
import { PERMISSION_RATIONALE } from '@/features/stores/search/permissionRationale';
import type { GeocodeLocation } from '@/features/stores/search/StoresService';
import { useStoreSearchSubmit } from '@/features/stores/search/useStoreSearchSubmit';
import { palette } from '@/ui/base/palette';
import { scale, shadow } from '@/ui/base/scale';
import type { FormField } from '@/ui/forms/FormField';
import { PlacesAutocompleteField } from '@/ui/forms/PlacesAutocompleteField';

export interface StoreSearchControls {
  storeSearchPhraseField: FormField<string | undefined>;
  loadStoresOnSearchSubmit: (searchPhrase: string, geocodeLocation?: GeocodeLocation) => void;
  loadStoresFromLocationCoordinates: (coordinates: Coordinates) => void;
  showingCurrentLocation: boolean;
  isLocationEnabled: boolean;
}

interface Props extends StoreSearchControls {
  /** The last reported height, suggestions included. */
  height: number;
  onHeightChange: (height: number) => void;
  style?: StyleProp<ViewStyle>;
}

/** The field's height while it shows no suggestions. */
export const storeSearchHeight = scale(8 + 8 + 48 + 4);

/**
 * The search field of the pickup list. It overlays the list, so that its suggestions don't move the stores.
 */
export function StoreSearch({
  storeSearchPhraseField,
  loadStoresOnSearchSubmit,
  loadStoresFromLocationCoordinates,
  showingCurrentLocation,
  isLocationEnabled,
  height,
  onHeightChange,
  style,
}: Props) {
  const submit = useStoreSearchSubmit({ loadStoresOnSearchSubmit, loadStoresFromLocationCoordinates });
  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    const laidOut = Math.round(nativeEvent.layout.height);
    if (Math.abs(laidOut - height) > 2) onHeightChange(laidOut);
  };
  return (
    <View onLayout={measure} style={[styles.row, style]}>
      <PlacesAutocompleteField
        field={storeSearchPhraseField}
        onSubmit={submit}
        useVirtualizedList={false}
        placeholder={isLocationEnabled ? 'Current Location' : 'ZIP Code or City, State'}
        accessibilityLabel="Search Store"
        inputStyles={styles.input}
        suggestionsContainerStyle={styles.suggestions}
        rightActionComponentStyle={styles.locationButton}
        rightActionComponent={
          <CurrentLocationButton
            accessibilityLabel="Use your current location to find Stores near you"
            isPinActive={showingCurrentLocation}
            loadFromLocation={loadStoresFromLocationCoordinates}
            latestEntry={storeSearchPhraseField.value}
            permissionRationale={PERMISSION_RATIONALE}
            useLocalRationale
          />
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { position: 'absolute', top: 0, left: scale(16), right: scale(16), zIndex: 1, paddingTop: scale(8) },
  input: { paddingRight: scale(48) },
  locationButton: { right: scale(12) },
  suggestions: { ...shadow, marginBottom: scale(8), borderRadius: scale(8), backgroundColor: palette.pure },
});
