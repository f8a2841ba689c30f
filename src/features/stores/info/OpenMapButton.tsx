import type { Store } from '@client/contract/vehicles/store';
import type { StyleProp, ViewStyle } from 'react-native';
import { openMap } from '@/core/actions/contactUtils';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { ScaledText } from '@/ui/base/ScaledText';
import { Icon } from '@/ui/controls/Icon';
import { TextButton } from '@/ui/controls/TextButton';
import { actionIconSize, storeActionStyles as styles } from './storeActionStyles';
import { RightTurnIcon } from './storeIcons';

type OpenMapButtonProps = {
  store: Store;
  hideLabel?: boolean;
  /** Runs before the maps app opens. */
  onClick?: () => void;
  style?: StyleProp<ViewStyle>;
};

export function OpenMapButton({ store, hideLabel = false, onClick, style }: OpenMapButtonProps) {
  const openDirections = () => {
    const { id, name, address, city, state, zip, coordinates } = store;
    AnalyticsService.trackGAEvent({
      category: 'store detail screen',
      action: 'footer card',
      label: `directions to store ${id}`,
    });
    onClick?.();
    openMap({
      label: `${name} (${id})`,
      address: `${address}, ${city}, ${state} ${zip}`,
      // Some stores lack one of the two.
      coordinates: `${coordinates.latitude ?? 0},${coordinates.longitude ?? 0}`,
    });
  };
  return (
    <TextButton
      accessibilityLabel="Navigate to Store"
      testID="Navigation Button"
      onPress={openDirections}
      style={[styles.button, styles.wide, style]}
    >
      <Icon Image={RightTurnIcon} imageSize={actionIconSize} />
      {!hideLabel && (
        <ScaledText maxFontSizeScaleFactor={1.25} style={styles.label}>
          Directions
        </ScaledText>
      )}
    </TextButton>
  );
}
