import type { OilBundleOffer } from '@client/contract/catalog/oilBundle';
import { StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import type { OilBundleFilters, OilBundleItem } from '@/core/navigation/routeParams';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { Icon } from '@/ui/controls/Icon';
import { Breadcrumb } from '@/ui/display/Breadcrumb';
import type { IconImage } from '@/ui/icons/drawIcon';
import { RefineIcon } from '@/ui/icons/filterIcons';
import { LabelsIcon, OilFilterIcon, OilIcon } from '@/ui/icons/oilBundleIcons';
import { DarkCarIcon } from '@/ui/icons/vehicleIcons';

/** What the shopper has chosen so far. */
export interface OilBundleChoices {
  vehicleId?: string;
  selectedFilters?: OilBundleFilters;
  oilProduct?: OilBundleItem;
  oilBundle?: OilBundleOffer;
  filter?: OilBundleItem;
  /** From the review only: the add-ons step below it still holds those that were removed since. */
  addons?: OilBundleItem[];
}

interface Crumb {
  name: string;
  Image: IconImage;
  /** Missing until the steps before this one are done. */
  target?: RouteTarget;
}

/** An icon for each step of the builder; those that the shopper has reached lead back to their step. */
export function OilBundleBuilderBreadcrumb(choices: OilBundleChoices) {
  const items = getCrumbs(choices).map(({ name, Image, target }, index) => ({
    accessibilityLabel: `${name} Step`,
    disabled: !target,
    onPress: target && (() => NavigationService.navigate(target)),
    icon: (
      <View style={[styles.icon, index > 0 && styles.following]}>
        <Icon Image={Image} imageSize={scale(16)} color={target ? palette.orvaneVoid : palette.lighterVoid} />
      </View>
    ),
  }));
  return <Breadcrumb items={items} />;
}

function getCrumbs({
  vehicleId,
  selectedFilters,
  oilProduct,
  oilBundle,
  filter,
  addons,
}: OilBundleChoices): Crumb[] {
  const withVehicle = vehicleId ? { vehicleId } : undefined;
  const withOptions = withVehicle && selectedFilters && { ...withVehicle, selectedFilters };
  const withOil = withOptions && oilProduct && oilBundle && { ...withOptions, oilProduct, oilBundle };
  const withFilter = withOil && filter && { ...withOil, filter, ...(addons && { addons }) };
  return [
    { name: 'Vehicle', Image: DarkCarIcon, target: Routes.OilBundleBuilderSelectVehicle({ vehicleId }) },
    {
      name: 'Oil Options',
      Image: RefineIcon,
      target: withVehicle && Routes.OilBundleBuilderSelectRefinement(withVehicle),
    },
    {
      name: 'Oil',
      Image: OilIcon,
      target: withOptions && Routes.OilBundleBuilderSelectOilBundle(withOptions),
    },
    {
      name: 'Oil Filter',
      Image: OilFilterIcon,
      target: withOil && Routes.OilBundleBuilderSelectFilter(withOil),
    },
    { name: 'Add-ons', Image: LabelsIcon, target: withFilter && Routes.OilBundleBuilderAddons(withFilter) },
  ];
}

const styles = StyleSheet.create({
  // The whole height of the row takes the tap.
  icon: { paddingVertical: scale(8) },
  following: { marginLeft: scale(8) },
});
