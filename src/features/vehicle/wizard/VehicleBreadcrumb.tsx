import { useNavigation } from '@react-navigation/native';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { VehicleInProgress } from '@/core/navigation/routeParams';
import { createVehicleWizardNavigationMap } from '@/core/navigation/routeStack';
import { scale } from '@/ui/base/scale';
import { Icon } from '@/ui/controls/Icon';
import { Breadcrumb, type BreadcrumbItem } from '@/ui/display/Breadcrumb';
import { VehicleType } from '../common/VehicleType';
import { getTypeIconById } from '../common/vehicleUtils';

type Step = keyof ReturnType<typeof createVehicleWizardNavigationMap>;

type Props = Omit<VehicleInProgress, 'engine'> & { disableBreadcrumb?: boolean };

/** The choices made so far. Each links back to its step. */
export function VehicleBreadcrumb({ id, type, year, make, model, disableBreadcrumb }: Props) {
  const { dispatch } = useNavigation();
  const openStep = (name: Step) => {
    const vehicle = createVehicleWizardNavigationMap({ id, type, year, make })[name];
    // The step keeps its params, except that the entities of a search no longer limit its options.
    NavigationService.navigate({ name, params: { vehicle, usedEntities: undefined } }, (action) =>
      dispatch({ ...action, payload: { ...action.payload, merge: true } }),
    );
  };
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
