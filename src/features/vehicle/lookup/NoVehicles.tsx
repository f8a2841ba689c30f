import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import type { RouteParams, VehicleSearchParams } from '@/core/navigation/routeParams';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { Icon } from '@/ui/controls/Icon';
import { InfoIcon } from '@/ui/icons/commonIcons';
import { SearchedValue } from './SearchedValue';

interface Props {
  searchParams: VehicleSearchParams;
  /** The vehicle that is being edited, and still will be at the next try. */
  oldVehicleId?: string;
}

export function NoVehicles({ searchParams, oldVehicleId }: Props) {
  const { navigate } = useNavigation<NavigationProp<RouteParams>>();
  // An open wizard keeps its other params, such as the builder's filters.
  const startOver = () =>
    navigate('VehicleWizard', { vehicle: { id: oldVehicleId }, usedEntities: undefined }, { merge: true });
  return (
    <View style={styles.message}>
      <Icon Image={InfoIcon} imageSize={scale(48)} />
      <ScaledText accessibilityRole="header" style={styles.title}>
        No vehicles found with:
      </ScaledText>
      <SearchedValue searchParams={searchParams} />
      <ScaledText style={styles.hint}>
        Double check to make sure your {searchParams.type === 'VIN' ? 'VIN' : 'license plate'} was typed in
        correctly and try again:
      </ScaledText>
      <ActionButton fullWidth onPress={startOver}>
        Try Again
      </ActionButton>
    </View>
  );
}

const styles = StyleSheet.create({
  message: { alignItems: 'center', paddingVertical: scale(48), paddingHorizontal: scale(16) },
  title: { ...typography.body, marginTop: scale(16) },
  hint: {
    ...typography.body,
    marginVertical: scale(24),
    fontWeight: FontWeight.Book,
    textAlign: 'center',
    color: palette.mediumVoid,
  },
});
