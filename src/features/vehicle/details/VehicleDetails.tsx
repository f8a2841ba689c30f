import type { UserVehicle } from '@client/contract/vehicles/garage';
import type { VehicleType } from '@client/contract/vehicles/vehicle';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { RouteName } from '@/core/navigation/Routes';
import { getDefaultStoreId } from '@/core/store/stores';
import { ToastService } from '@/core/toasts/ToastService';
import { useStore } from '@/features/stores/info/useStore';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { Icon } from '@/ui/controls/Icon';
import { StarOutlineIcon } from '@/ui/icons/shopIcons';
import { Loading } from '@/ui/screen/Loading';
import { getTypeIconById, getVehicleName } from '../common/vehicleUtils';
import { useDefaultVehicleChoice } from '../garage/useDefaultVehicleChoice';
import { ConfigurationSpecifics } from './ConfigurationSpecifics';
import { useVehicleConfiguration } from './useVehicleConfiguration';
import { VehicleDetailsFormFooter } from './VehicleDetailsFormFooter';
import { VehicleDetailsItem } from './VehicleDetailsItem';

type VehicleWizardRoute = Extract<RouteName, `VehicleWizard${string}`>;

interface Props {
  vehicle: UserVehicle;
  vehicleType?: VehicleType;
  /** Called with the wizard step that edits the pressed row. */
  onEdit: (routeName: VehicleWizardRoute) => void;
  defaultVehicleId?: string;
}

/** The editable details of one garage vehicle. */
export function VehicleDetails({ vehicle, vehicleType, onEdit, defaultVehicleId }: Props) {
  const { id: vehicleId, type, year, make, model, engine } = vehicle;
  const { isLoading, isKnown, ...configuration } = useVehicleConfiguration(vehicle);
  const { data: defaultStore } = useStore(useSelector(getDefaultStoreId) ?? undefined);

  const setDefault = useDefaultVehicleChoice({ error: ToastService.showWarningToast });

  const isDefault = vehicleId === defaultVehicleId;
  const name = getVehicleName(vehicle);
  return (
    <ScrollView accessibilityLabel="Vehicle Details" contentContainerStyle={styles.content}>
      <View style={[styles.circle, isDefault && styles.defaultCircle]}>
        <Icon Image={getTypeIconById(type)} imageSize={scale(32)} />
      </View>
      <ScaledText
        accessibilityRole="header"
        accessibilityLabel={`Vehicle ${name}`}
        testID="Vehicle Title"
        style={styles.title}
      >
        {name}
      </ScaledText>
      <ScaledText accessibilityLabel={`Engine ${engine}`} testID="Vehicle Engine" style={styles.engine}>
        {engine}
      </ScaledText>
      {vehicleType?.name && (
        <VehicleDetailsItem item="type" value={vehicleType.name} onEdit={() => onEdit('VehicleWizard')} />
      )}
      <VehicleDetailsItem item="year" value={year} onEdit={() => onEdit('VehicleWizardYear')} />
      <VehicleDetailsItem item="make" value={make} onEdit={() => onEdit('VehicleWizardMake')} />
      <VehicleDetailsItem item="model" value={model} onEdit={() => onEdit('VehicleWizardModel')} />
      <VehicleDetailsItem item="engine" value={engine} onEdit={() => onEdit('VehicleWizardEngine')} isLast />
      <Loading isLoading={isLoading} noUnmount noUnmountStyle={styles.loading}>
        {configuration.attributes.length > 0 && <ConfigurationSpecifics {...configuration} />}
      </Loading>
      {!isDefault && (
        <ActionButton
          fullWidth
          onPress={() => setDefault(vehicleId)}
          accessibilityLabel="Select Vehicle"
          containerStyle={styles.select}
        >
          <Icon Image={StarOutlineIcon} imageSize={scale(16)} />
          <ScaledText style={styles.selectText}>Select Vehicle</ScaledText>
        </ActionButton>
      )}
      {isKnown && (
        <View style={styles.footer}>
          <ScaledText style={styles.advice}>
            Please add a vehicle by scanning the VIN if you are having a problem with the current vehicle set
            up.
          </ScaledText>
          <VehicleDetailsFormFooter defaultStore={defaultStore} />
        </View>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { padding: scale(16), paddingTop: scale(24), paddingBottom: scale(32) },
  circle: {
    alignItems: 'center',
    alignSelf: 'center',
    justifyContent: 'center',
    width: scale(64),
    height: scale(64),
    borderRadius: scale(32),
    backgroundColor: palette.lightGray,
  },
  defaultCircle: { backgroundColor: palette.orvaneYellow },
  title: {
    marginTop: scale(16),
    fontSize: scaleFont(22),
    fontWeight: FontWeight.Demi,
    lineHeight: scale(28),
    textAlign: 'center',
    color: palette.orvaneVoid,
  },
  engine: {
    ...typography.small,
    marginTop: scale(4),
    marginBottom: scale(24),
    textAlign: 'center',
    textTransform: 'uppercase',
    color: palette.mediumVoid,
  },
  loading: { opacity: 0.5 },
  select: { flexDirection: 'row', alignItems: 'center', gap: scale(8), marginTop: scale(24) },
  selectText: typography.labelDemi,
  footer: { gap: scale(16), marginTop: scale(24) },
  advice: { ...typography.small, textAlign: 'center', color: palette.mediumVoid },
});
