import { memo, type ReactElement, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { useSelector } from 'react-redux';
import { RefinementPreferencesBuilder } from '@/core/catalog/RefinementPreferencesBuilder';
import { SearchService } from '@/core/catalog/SearchService';
import type { FacetFilterOption, RefinementPreferences } from '@/core/catalog/searchPreferences';
import { getVehicles } from '@/core/store/garage';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { Carousel } from '@/ui/display/Carousel';
import { Stars } from '@/ui/display/Stars';
import { getStarCount, reviewAverageKey } from '../refinement/facetOptions';
import { RefinementPill } from './RefinementPill';
import { VehicleRefinementPill } from './VehicleRefinementPill';

export const pillsHeight = scale(58);

interface Props {
  refinementPreferences: RefinementPreferences;
  setRefinementPreferences: (preferences: RefinementPreferences) => void;
  openRefinement: () => void;
  onVehicleFilterClear: () => void;
}

/** What the shopper and the server have selected, each value once. */
function getSelectedOptions({ activeFacetFilters, promotedFacetFilters }: RefinementPreferences) {
  const all = [...activeFacetFilters, ...promotedFacetFilters];
  return all.filter(
    (option, index) => index === all.findIndex(({ key, id }) => key === option.key && id === option.id),
  );
}

/** The row that shows the sorting, the vehicle and every filter of a list, and clears a filter with one tap. */
export const RefinementPills = memo(function RefinementPills({
  refinementPreferences,
  setRefinementPreferences,
  openRefinement,
  onVehicleFilterClear,
}: Props) {
  const { productSortingCriteria, activeVehicleIdFilter, activeCategoryFilters, categoryFilter } =
    refinementPreferences;
  const vehicles = useSelector(getVehicles);

  const change = (step: (builder: RefinementPreferencesBuilder) => void) =>
    setRefinementPreferences(new RefinementPreferencesBuilder(refinementPreferences).tap(step).build());
  const clearOptions = (options: FacetFilterOption[]) =>
    change((builder) => {
      for (const { id } of options) builder.removeActiveFacetFilter(id);
    });
  const clearVehicle = () => {
    SearchService.setFilterByVehicleEnabled(false);
    onVehicleFilterClear();
    change((builder) => builder.clearFitmentFacetFilters().updateActiveVehicleIdFilter(undefined));
  };

  const pills: ReactElement[] = [
    <RefinementPill key="sorting" label={productSortingCriteria.label} onPress={openRefinement} />,
  ];
  if (vehicles.length > 0) {
    pills.push(
      <VehicleRefinementPill
        key="vehicle"
        activeVehicleFilter={vehicles.find(({ id }) => id === activeVehicleIdFilter)}
        clearFitmentFacetFilters={clearVehicle}
        openRefinement={openRefinement}
      />,
    );
  }
  const selected = getSelectedOptions(refinementPreferences);
  for (const option of selected.filter(({ key }) => key !== reviewAverageKey)) {
    pills.push(
      <RefinementPill
        key={`${option.key}:${option.id}`}
        label={option.value}
        onCancel={() => clearOptions([option])}
      />,
    );
  }
  const ratings = selected.filter(({ key }) => key === reviewAverageKey);
  if (ratings.length > 0) {
    const stars = Math.min(...ratings.map(getStarCount));
    pills.push(
      <RefinementPill key="rating" label={`${stars} Star`} onCancel={() => clearOptions(ratings)}>
        <Stars rating={stars} starSize={scale(16)} />
      </RefinementPill>,
    );
  }
  for (const path of activeCategoryFilters) {
    const top = categoryFilter?.filters.find(({ id }) => id === path.topId);
    const category = top?.values.find(({ id }) => id === path.subId);
    if (!category) continue;
    pills.push(
      <RefinementPill
        key={`${path.topId}-${path.subId}`}
        label={category.label}
        onCancel={() => change((builder) => builder.removeActiveCategoryFilter(path))}
      />,
    );
  }

  return (
    <View style={styles.row}>
      <Fade />
      <Carousel
        data={pills}
        renderItem={({ item }) => item}
        initialNumToRender={pills.length}
        inset={scale(12)}
        style={styles.row}
        contentContainerStyle={styles.pills}
      />
    </View>
  );
});

/** Sets the pills off from the cards that scroll beneath them. */
function Fade() {
  // In a browser all gradients share one name space, with those of covered screens too.
  const id = useId();
  return (
    <Svg aria-hidden width="100%" height="100%" style={styles.fade}>
      <Defs>
        <LinearGradient id={id} x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor={palette.lightGray} stopOpacity={0.9} />
          <Stop offset={0.8} stopColor={palette.lightGray} stopOpacity={0.9} />
          <Stop offset={1} stopColor={palette.lightGray} stopOpacity={0} />
        </LinearGradient>
      </Defs>
      <Rect width="100%" height="100%" fill={`url(#${id})`} />
    </Svg>
  );
}

const styles = StyleSheet.create({
  row: { height: pillsHeight },
  pills: { alignItems: 'center' },
  fade: { position: 'absolute' },
});
