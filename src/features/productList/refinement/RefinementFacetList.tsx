import type { FacetFilter } from '@client/contract/catalog/search';
import { View } from 'react-native';
import { type OptionsByFacet, reviewAverageKey } from './facetOptions';
import { Ratings } from './Ratings';
import type { FilterHandlers } from './RefinementCheckBox';
import { RefinementFacet } from './RefinementFacet';
import { trackRefinement } from './refinementAnalytics';

interface Props extends FilterHandlers {
  facets: FacetFilter[];
  options: OptionsByFacet;
  selected: OptionsByFacet;
}

export function RefinementFacetList({ facets, options, selected, selectFilter, deselectFilter }: Props) {
  return (
    <View role="group" accessibilityLabel="Refinements Facet List">
      {facets.map(({ id, displayName, description }) => {
        const facet = {
          facetName: displayName,
          options: options.get(id) ?? [],
          selected: selected.get(id) ?? [],
          deselectFilter,
        };
        if (id === reviewAverageKey) return <Ratings key={id} {...facet} selectFilter={selectFilter} />;
        if (facet.options.length === 0) return null;
        return (
          <RefinementFacet
            key={id}
            {...facet}
            description={description}
            selectFilter={(option) => {
              trackRefinement(displayName.toLowerCase(), option.value.toLowerCase());
              selectFilter(option);
            }}
          />
        );
      })}
    </View>
  );
}
