import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { useSelector } from 'react-redux';
import { useLocation } from '@/core/device/useLocation';
import { getProductId } from '@/core/orders/cartLines';
import { getDefaultStoreId } from '@/core/store/stores';
import { useObservable } from '@/core/streams/useObservable';
import { ToastService } from '@/core/toasts/ToastService';
import {
  type GeocodeLocation,
  type LocationSearch,
  LocationSearchType,
  StoresService,
  toGeocodeLocation,
} from '@/features/stores/search/StoresService';
import { useForm } from '@/ui/forms/useForm';
import type { FulfillmentOption } from '../common/FulfillmentOption';
import { type StockedItem, useAvailability } from '../common/useAvailability';
import { getPickupEntries } from './getPickupEntries';
import { SimpleFulfillmentTrayCard } from './SimpleFulfillmentTrayCard';
import { StorePickupList } from './StorePickupList';

const RADIUS_MILES = 100;
const emptyForm: { storeSearchPhrase?: string } = { storeSearchPhrase: '' };

interface Props {
  item: StockedItem;
  quantity?: number;
  fulfillmentOption?: FulfillmentOption;
  onFulfillmentOptionChange: (option: FulfillmentOption) => void;
  hideTray: () => void;
  /** A store must also cover what the cart already holds for pickup there. */
  shouldUseQuantitiesInCart?: boolean;
}

/** Finds stores that have the item. Picking one reports the choice and closes the tray. */
export function SimpleFulfillmentTrayStorePickup({
  item,
  quantity = 1,
  fulfillmentOption,
  onFulfillmentOptionChange,
  hideTray,
  shouldUseQuantitiesInCart = false,
}: Props) {
  const defaultStoreId = useSelector(getDefaultStoreId);
  const currentStoreId = fulfillmentOption?.storeId ?? defaultStoreId;
  const { location, enabled: isLocationEnabled = false } = useLocation();
  const { useField, updateForm } = useForm(emptyForm);
  const storeSearchPhraseField = useField('storeSearchPhrase');
  const [search, setSearch] = useState<LocationSearch | undefined>(undefined);
  const [isSearching, setIsSearching] = useState(false);

  const { data, loading } = useObservable(
    (...inputs) => StoresService.loadStores(...inputs, setIsSearching, RADIUS_MILES),
    [defaultStoreId, currentStoreId, search, location],
  );
  const stores = data?.stores ?? [];
  const { isLoading: isLoadingStock, isProductAvailable } = useAvailability(
    getProductId(item),
    stores.map(({ id }) => id),
    ToastService.showErrorToast,
  );
  const searchPhrase = search?.request.searchPhrase ?? '';
  const entries = getPickupEntries(
    stores.map((store) => ({
      store,
      enabled: isProductAvailable(item, store.id, quantity, shouldUseQuantitiesInCart),
    })),
    currentStoreId,
    searchPhrase,
  );

  const startSearch = (type: LocationSearchType, phrase: string, geocodeLocation?: GeocodeLocation) => {
    updateForm({ storeSearchPhrase: phrase });
    // The search begins only after the next render, which would judge the stores of the last one.
    setIsSearching(true);
    setSearch({ type, request: { searchPhrase: phrase, geocodeLocation, radius: RADIUS_MILES } });
  };
  const selectStore = (storeId: string) => {
    Keyboard.dismiss();
    onFulfillmentOptionChange({ mode: FulfillmentMode.StorePickup, storeId });
    hideTray();
  };

  return (
    <StorePickupList
      isLoading={loading || isSearching || isLoadingStock}
      stores={entries}
      renderStore={(entry, index) => (
        <SimpleFulfillmentTrayCard
          key={entry.store.id}
          item={entry}
          selectedStoreId={fulfillmentOption?.storeId}
          selectStore={selectStore}
          separated={index < entries.length - 1}
        />
      )}
      storeSearchPhraseField={storeSearchPhraseField}
      searchPhrase={searchPhrase}
      isLocationEnabled={isLocationEnabled}
      showingCurrentLocation={search?.type === LocationSearchType.FROM_LOCATON_COORDINATES}
      loadStoresOnSearchSubmit={(phrase, place) =>
        startSearch(LocationSearchType.ON_SEARCH_SUBMIT, phrase, place)
      }
      loadStoresFromLocationCoordinates={(coordinates) =>
        startSearch(LocationSearchType.FROM_LOCATON_COORDINATES, '', toGeocodeLocation(coordinates))
      }
    />
  );
}
