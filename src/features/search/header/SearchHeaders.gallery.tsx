import type { Store } from '@client/contract/vehicles/store';
import { Shelf } from '@/ui/gallery/Shelf';
import { HomeSearch } from './HomeSearch';
import { HomeSearchSkeleton } from './HomeSearchSkeleton';
import { ProductHeader } from './ProductHeader';
import { SearchHeader } from './SearchHeader';

const doNothing = () => {};

export const SearchHeaders = () => (
  <>
    <Shelf title="Search header">
      <SearchHeader withVehicleButton withStoresButton />
      <SearchHeader withStoresButton store={{ banner: 'ORV' } as Store} />
      <SearchHeader withBackButton withStoresButton store={{ banner: 'BX IND' } as Store} />
    </Shelf>
    <Shelf title="Product header">
      <ProductHeader centered />
      <ProductHeader title="ceramic brake pads for a 2014 honda accord" onSharePress={doNothing} />
    </Shelf>
    <Shelf title="Home search">
      <HomeSearch onSearchPress={doNothing} onBarcodeButtonPress={doNothing} />
      <HomeSearchSkeleton />
    </Shelf>
  </>
);
