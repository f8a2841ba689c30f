import { map } from 'rxjs';
import { RefinementPreferencesBuilder } from '@/core/catalog/RefinementPreferencesBuilder';
import { SearchService } from '@/core/catalog/SearchService';
import { useLoaded } from '@/core/streams/useLoaded';

/** The search for parts that can replace this one, whatever the vehicle. */
export const getInterchangeSearch = (interchangePartNumber: string) => ({
  searchPreferences: { interchangePartNumber },
  refinementPreferences: new RefinementPreferencesBuilder().updateActiveVehicleIdFilter(undefined).build(),
});

/** Loads the first page of the parts that can replace this one. */
export const useInterchangeableParts = (partNumber: string) => useLoaded(search, partNumber);

function search(partNumber: string) {
  const { searchPreferences, refinementPreferences } = getInterchangeSearch(partNumber);
  return SearchService.search(searchPreferences, refinementPreferences).pipe(map(({ products }) => products));
}
