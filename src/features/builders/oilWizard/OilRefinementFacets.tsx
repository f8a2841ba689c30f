import { StyleSheet, View } from 'react-native';
import type { OilBundleFilters, OilFilterOption } from '@/core/navigation/routeParams';
import { RefinementFacet } from '@/features/productList/refinement/RefinementFacet';
import { scale } from '@/ui/base/scale';

const maxWeights = 3;

const facets = [
  { facet: 'weights', name: 'Oil Weights', prompt: 'Select Oil Weights', limit: maxWeights },
  { facet: 'brands', name: 'Oil Brands', prompt: 'Select Oil Brands', limit: Infinity },
  { facet: 'types', name: 'Oil Types', prompt: 'Select Oil Types', limit: Infinity },
] as const;

interface Props {
  options: OilBundleFilters;
  choice: OilBundleFilters;
  onChange: (choice: OilBundleFilters) => void;
}

/** The checkboxes for weights, brands and types. A facet without options is left out. */
export function OilRefinementFacets({ options, choice, onChange }: Props) {
  return (
    <View style={styles.facets}>
      {facets
        .filter(({ facet }) => options[facet].length > 0)
        .map(({ facet, name, prompt, limit }) => {
          const selected = choice[facet];
          const change = (list: OilFilterOption[]) => onChange({ ...choice, [facet]: list });
          return (
            <RefinementFacet
              key={facet}
              facetName={name}
              description={prompt}
              isCollapsible={false}
              options={options[facet]}
              selected={selected}
              selectFilter={(option) => change([...selected, option])}
              deselectFilter={(option) => change(selected.filter(({ value }) => value !== option.value))}
              isItemDisabled={(option) =>
                selected.length >= limit && !selected.some(({ id }) => id === option.id)
              }
            />
          );
        })}
    </View>
  );
}

const styles = StyleSheet.create({ facets: { gap: scale(24) } });
