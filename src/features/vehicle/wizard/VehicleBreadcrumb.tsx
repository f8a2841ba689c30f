import { type NavigationProp, useNavigation } from '@react-navigation/native';
import type { RouteParams, VehicleInProgress } from '@/core/navigation/routeParams';
import { createVehicleWizardNavigationMap } from '@/core/navigation/routeStack';
import { scale } from '@/ui/base/scale';
import { Icon } from '@/ui/controls/Icon';
import { Breadcrumb, type BreadcrumbItem } from '@/ui/display/Breadcrumb';
import { VehicleType } from '../common/VehicleType';
import { getTypeIconById } from '../common/vehicleUtils';

type Props = Omit<VehicleInProgress, 'engine'> & { disableBreadcrumb?: boolean };

/** The choices made so far. Each links back to its step. */
export function VehicleBreadcrumb({ id, type, year, make, model, disableBreadcrumb }: Props) {
  const { navigate } = useNavigation<NavigationProp<RouteParams>>();
  const vehicles = createVehicleWizardNavigationMap({ id, type, year, make });
  // The step keeps its other params, but what a search has recognised no longer limits its options.
  const openStep = (name: keyof typeof vehicles) =>
    navigate(name, { vehicle: vehicles[name], usedEntities: undefined }, { merge: true });
  const crumbs: (BreadcrumbItem | false)[] = [
    !!type && {
      icon: <Icon Image={getTypeIconById(type)} imageSize={scale(24)} />,
      accessibilityLabel: type === VehicleType.Motorcycle ? 'Motorcycle' : 'Car',
      accessibilityHint: 'Tap to change vehicle type',
      onPress: () => openStep('VehicleWizard'),
    },
    !!year && {
      label: year,
      accessibilityHint: 'Tap to change vehicle year',
      onPress: () => openStep('VehicleWizardYear'),
    },
    !!make && {
      label: make,
      accessibilityHint: 'Tap to change vehicle make',
      onPress: () => openStep('VehicleWizardMake'),
    },
    !!model && {
      label: model,
      accessibilityHint: 'Tap to change vehicle model',
      onPress: () => openStep('VehicleWizardModel'),
    },
  ];
  return <Breadcrumb items={crumbs.filter((crumb) => !!crumb)} disableBreadcrumb={disableBreadcrumb} />;
}
