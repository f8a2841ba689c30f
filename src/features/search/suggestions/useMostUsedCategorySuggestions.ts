import { map } from 'rxjs';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { useObservable } from '@/core/streams/useObservable';
import { asText } from '@/core/texts/asText';
import { resolveImageUrlAttr } from '@/core/texts/urlUtils';

export interface CategorySuggestion {
  name: string;
  /** A path of the website, followed as an app action. */
  url: string;
  image: string;
}

export interface CategorySuggestions {
  mostUsedCategorySuggestions: CategorySuggestion[];
}

/** The popular categories that the retailer has configured. A flag value of another form ends in `error`. */
export const useMostUsedCategorySuggestions = () => useObservable(loadMostUsedCategorySuggestions);

const loadMostUsedCategorySuggestions = () =>
  LaunchDarklyService.retrieveAndWatchFlag$<CategorySuggestions>(
    LaunchDarklyFlags.ConfigureSearchMostUsedCategorySuggestions,
    { mostUsedCategorySuggestions: [] },
  ).pipe(
    map(
      ({ mostUsedCategorySuggestions }): CategorySuggestions => ({
        mostUsedCategorySuggestions: mostUsedCategorySuggestions
          .map(resolveImageUrlAttr)
          // The flag is edited by hand. An entry without a name can be neither shown nor reported.
          .map((category) => ({ ...category, name: asText(category.name), url: asText(category.url) }))
          .filter(({ name }) => name),
      }),
    ),
  );
