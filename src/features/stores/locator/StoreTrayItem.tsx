import type { Store } from '@client/contract/vehicles/store';
import { StyleSheet, View } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { Touchable } from '@/ui/controls/Touchable';
import { SelectedBadge } from '@/ui/display/SelectedBadge';
import { BrindlexIcon, ORVMark } from '@/ui/icons/brandMarks';
import { formatDistance } from '../info/distance';
import { formatStoreAddress } from '../info/formatStoreAddress';
import { useDistanceToCurrentLocation } from '../info/useDistanceToCurrentLocation';
import { WorkingTime } from '../info/WorkingTime';
import { StoreActionsLine } from './StoreActionsLine';

interface Props {
  store: Store;
  isSelected?: boolean;
  setAsSelected?: () => void;
  /** Called when one of the selected store's buttons is pressed. */
  onActionTriggered?: () => void;
}

/** One store in the tray. The selected one cannot be pressed, and has its buttons below it. */
export function StoreTrayItem({ store, isSelected = false, setAsSelected, onActionTriggered }: Props) {
  const fromDevice = useDistanceToCurrentLocation(store.coordinates);
  const distance = formatDistance(store.distanceMiles ?? fromDevice);
  const tracker = (label: string) => () =>
    AnalyticsService.trackGAEvent({
      category: EventCategory.Home,
      action: 'store tray',
      label: `${label} ${store.id}`,
    });
  return (
    <View>
      <Touchable disabled={isSelected} aria-selected={isSelected} onPress={setAsSelected} style={styles.row}>
        <View style={styles.side}>
          <View style={styles.brand}>
            {store.banner === 'ORV' ? (
              <Icon Image={ORVMark} imageSize={scale(22)} color={palette.orvaneYellow} />
            ) : (
              <Icon Image={BrindlexIcon} imageSize={scale(34)} color={palette.black} />
            )}
          </View>
          {!!distance && (
            <ScaledText maxFontSizeScaleFactor={1.25} style={styles.distance}>
              {distance}
            </ScaledText>
          )}
        </View>
        <View style={styles.texts}>
          <View style={styles.status}>
            {isSelected && <SelectedBadge />}
            <WorkingTime store={store} style={styles.workingTime} />
          </View>
          <ScaledText
            numberOfLines={1}
            enlargedLines={2}
            style={isSelected ? typography.bodyDemi : typography.body}
          >
            {`${store.name} - ${store.id}`}
          </ScaledText>
          <ScaledText numberOfLines={1} enlargedLines={2} style={typography.body}>
            {formatStoreAddress(store)}
          </ScaledText>
        </View>
      </Touchable>
      {isSelected && (
        <StoreActionsLine
          store={store}
          trackStoreInfoEvent={tracker('store info')}
          trackCallEvent={tracker('call store')}
          trackMapEvent={tracker('direction to store')}
          onActionButtonPressed={onActionTriggered}
          actionIconButtonStyles={styles.iconButton}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: scale(8), paddingVertical: scale(10) },
  side: { alignItems: 'center', gap: scale(4), width: scale(56) },
  brand: {
    alignItems: 'center',
    justifyContent: 'center',
    width: scale(34),
    height: scale(34),
    overflow: 'hidden',
    borderRadius: scale(17),
    backgroundColor: palette.black,
  },
  distance: { ...typography.captionDemi, textAlign: 'center' },
  texts: { flex: 1 },
  status: { flexDirection: 'row', alignItems: 'center', gap: scale(8) },
  workingTime: { flexShrink: 1 },
  iconButton: { marginLeft: scale(16) },
});
