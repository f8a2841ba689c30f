import type { Store } from '@client/contract/vehicles/store';
import { StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { ActionsBar } from '@/features/stores/info/ActionsBar';
import { StoreInfo } from '@/features/stores/info/StoreInfo';
import { useDistanceToCurrentLocation } from '@/features/stores/info/useDistanceToCurrentLocation';
import { FontWeight } from '@/ui/base/fontFaces';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { Icon } from '@/ui/controls/Icon';
import { SelectableCardLayout } from '@/ui/controls/SelectableCardLayout';
import { InfoIcon } from '@/ui/icons/commonIcons';

interface Props {
  defaultStore?: Store;
  startOver: () => void;
}

/** Refers users who don't know an attribute to their local store. */
export function VehicleDetailsStoreInfo({ defaultStore, startOver }: Props) {
  const distance = useDistanceToCurrentLocation(defaultStore?.coordinates);
  return (
    <View style={styles.panel}>
      <ScaledText style={styles.text}>
        We need to know a little more before we can get you the exact parts you need.
      </ScaledText>
      <View style={styles.help}>
        <Icon Image={InfoIcon} imageSize={scale(32)} />
        <ScaledText style={styles.text}>Need help?</ScaledText>
        <ScaledText style={[styles.text, styles.emphasis]}>Call your local store</ScaledText>
      </View>
      {defaultStore ? (
        <SelectableCardLayout isSelected containerStyle={styles.card}>
          <StoreInfo store={defaultStore} distance={distance} isSelectedStore />
          <ActionsBar store={defaultStore} />
        </SelectableCardLayout>
      ) : (
        <ActionButton
          fullWidth
          color="secondary"
          onPress={() => NavigationService.navigate(Routes.StoreLocator({}))}
        >
          Find Local Store
        </ActionButton>
      )}
      <ActionButton fullWidth color="diminished" onPress={startOver}>
        Start Over
      </ActionButton>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: scale(24) },
  text: typography.body,
  help: { alignItems: 'center', gap: scale(4) },
  emphasis: { fontWeight: FontWeight.Bold },
  card: { marginTop: 0, marginHorizontal: 0 },
});
