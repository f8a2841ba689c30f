import { StyleSheet, View } from 'react-native';
import { BrandFlagIcon } from '@/features/stores/info/BrandFlagIcon';
import { formatDistance } from '@/features/stores/info/distance';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { RadioButton } from '@/ui/controls/RadioButton';
import { StarIcon } from '@/ui/icons/shopIcons';
import type { PickupEntry } from './getPickupEntries';
import { StoreAvailability } from './StoreAvailability';
import { TouchSurface } from './TouchSurface';

interface Props {
  item: PickupEntry;
  selectedStoreId?: string;
  selectStore: (storeId: string) => void;
  /** Draws a line under the card. */
  separated: boolean;
}

/** One store of the pickup list. */
export function SimpleFulfillmentTrayCard({
  item: { store, enabled },
  selectedStoreId,
  selectStore,
  separated,
}: Props) {
  const isSelected = enabled && store.id === selectedStoreId;
  const select = enabled ? () => selectStore(store.id) : undefined;
  return (
    <TouchSurface onPress={select} style={[styles.card, separated && styles.separated]}>
      <View>
        <RadioButton
          accessibilityLabel={`Pick up at ${store.address}`}
          checked={isSelected}
          disabled={!enabled}
          onPress={select}
          iconSize={scale(20)}
          buttonStyle={styles.radio}
        />
      </View>
      <View style={styles.brand}>
        <BrandFlagIcon storeBanner={store.banner} />
        <ScaledText maxFontSizeScaleFactor={1.2} style={styles.distance}>
          {formatDistance(store.distanceMiles)}
        </ScaledText>
      </View>
      <View style={styles.texts}>
        {isSelected && (
          <View style={styles.tag}>
            <ScaledText style={styles.tagText}>Selected</ScaledText>
            <Icon Image={StarIcon} imageSize={scale(10)} />
          </View>
        )}
        <ScaledText accessibilityLabel={`Store Address ${store.address}`} style={typography.smallBold}>
          {store.address}
        </ScaledText>
        <View style={styles.place}>
          <ScaledText accessibilityLabel={`Store City ${store.city}`} style={typography.small}>
            {`${store.city}, `}
          </ScaledText>
          <ScaledText accessibilityLabel={`Store State ${store.state}`} style={typography.small}>
            {`${store.state} `}
          </ScaledText>
          <ScaledText accessibilityLabel={`Store Zip Code ${store.zip}`} style={typography.small}>
            {store.zip}
          </ScaledText>
        </View>
        <StoreAvailability store={store} isProductAvailable={enabled} textStyle={typography.caption} />
      </View>
    </TouchSurface>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', paddingVertical: scale(12), paddingHorizontal: scale(16) },
  separated: { borderBottomWidth: 1, borderBottomColor: palette.gray },
  radio: { padding: 0 },
  brand: { alignItems: 'center', justifyContent: 'center', width: scale(52), marginRight: scale(8) },
  distance: { ...typography.caption, marginTop: scale(4), textAlign: 'center', color: palette.mediumVoid },
  texts: { flex: 1 },
  tag: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: scale(4),
    marginBottom: scale(4),
    paddingVertical: scale(2),
    paddingHorizontal: scale(6),
    borderRadius: scale(4),
    backgroundColor: palette.orvaneYellow,
  },
  tagText: { ...typography.captionBold, textTransform: 'uppercase' },
  place: { flexDirection: 'row', flexWrap: 'wrap', marginBottom: scale(4) },
});
