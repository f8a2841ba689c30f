import type { Store } from '@client/contract/vehicles/store';
import type { StyleProp, ViewStyle } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { ScaledText } from '@/ui/base/ScaledText';
import { Icon } from '@/ui/controls/Icon';
import { TextButton } from '@/ui/controls/TextButton';
import { RightTurnIcon } from '@/ui/icons/storeIcons';
import { openDirections } from './openDirections';
import { actionIconSize, storeActionStyles as styles } from './storeActionStyles';

interface Props {
  store: Store;
  hideLabel?: boolean;
  /** Runs before the maps app opens. */
  onClick?: () => void;
  style?: StyleProp<ViewStyle>;
}

export function OpenMapButton({ store, hideLabel = false, onClick, style }: Props) {
  const open = () => {
    AnalyticsService.trackGAEvent({
      category: EventCategory.StoreDetail,
      action: 'footer card',
      label: `directions to store ${store.id}`,
    });
    onClick?.();
    openDirections(store);
  };
  return (
    <TextButton
      accessibilityLabel="Navigate to Store"
      testID="Navigation Button"
      onPress={open}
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
