import type { Store } from '@client/contract/vehicles/store';
import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { LateArrival } from '@/ui/controls/LateArrival';
import { TextButton } from '@/ui/controls/TextButton';
import { InfoBadgeIcon, LocationIcon } from '@/ui/icons/mapIcons';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { StoreTrayItem } from './StoreTrayItem';

interface Props {
  isLocationEnabled: boolean;
  isLoading: boolean;
  stores: Store[];
  selectStore: (storeId: string) => void;
  onEnableLocationPress: () => void;
}

/** The stores near the device in the store tray, or why there are none. */
export function NearbyStores({
  isLocationEnabled,
  isLoading,
  stores,
  selectStore,
  onEnableLocationPress,
}: Props) {
  if (!isLocationEnabled) {
    return (
      <View style={styles.notice}>
        <View>
          <Icon Image={LocationIcon} imageSize={scale(44)} color={palette.lighterVoid} />
          <View style={styles.badge}>
            <Icon Image={InfoBadgeIcon} />
          </View>
        </View>
        <ScaledText style={styles.text}>
          Unfortunately we aren't able to provide a list of nearby stores. Please enable location services.
        </ScaledText>
        <TextButton
          accessibilityLabel="Enable Location Services"
          onPress={onEnableLocationPress}
          style={styles.button}
          textStyle={styles.buttonText}
        >
          Enable Location Services
        </TextButton>
      </View>
    );
  }
  if (isLoading) {
    return (
      <View style={styles.placeholder}>
        <LoadingIndicator visible />
      </View>
    );
  }
  if (stores.length === 0) {
    return (
      <View style={styles.placeholder}>
        <ScaledText style={styles.text}>No stores near your location</ScaledText>
      </View>
    );
  }
  return (
    <LateArrival>
      {stores.map((store) => (
        <StoreTrayItem key={store.id} store={store} setAsSelected={() => selectStore(store.id)} />
      ))}
    </LateArrival>
  );
}

const styles = StyleSheet.create({
  notice: { alignItems: 'center', gap: scale(8) },
  badge: { position: 'absolute', top: -scale(8), right: -scale(8) },
  text: { ...typography.small, textAlign: 'center', color: palette.mediumVoid },
  button: { padding: scale(10) },
  buttonText: { ...typography.labelDemi, textAlign: 'center', color: palette.darkBlue },
  placeholder: { justifyContent: 'center', minHeight: scale(96) },
});
