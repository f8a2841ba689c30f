import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { CardLayout } from '@/ui/controls/CardLayout';
import { Touchable } from '@/ui/controls/Touchable';
import { SelectedStoreButton } from '../details/SelectedStoreButton';
import { CallPhoneButton } from '../info/CallPhoneButton';
import { formatDistance } from '../info/distance';
import { storeInfoHint } from '../info/storeInfoHint';
import { WorkingTime } from '../info/WorkingTime';
import { openStoreDetails } from './openStoreDetails';
import type { StoreCardProps } from './storeViewProps';

/** The card of the store whose pin was pressed. It hangs from the middle of the map, where the camera puts the pin. */
export const StoreCardLayout = memo(function StoreCardLayout({
  store,
  isSelectedStore,
  selectStore,
  storeDetailsOptions,
}: StoreCardProps) {
  const hasLargeText = useFontSizeScaleFactor() > 1;
  const distance = formatDistance(store.distanceMiles);
  return (
    <CardLayout containerStyle={styles.card}>
      <View style={styles.row}>
        <Touchable
          accessibilityHint={storeInfoHint}
          onPress={() => openStoreDetails(store, storeDetailsOptions)}
          style={styles.body}
        >
          <ScaledText
            accessibilityLabel={`Store Address ${store.address}`}
            testID="Store Address"
            numberOfLines={2}
            maxFontSizeScaleFactor={1}
            style={styles.address}
          >
            {store.address}
          </ScaledText>
          <View style={!hasLargeText && styles.row}>
            <WorkingTime store={store} maxFontSizeScaleFactor={1.25} style={styles.workingTime} />
            {!!distance && (
              <ScaledText maxFontSizeScaleFactor={1.25} style={styles.distance}>
                {hasLargeText ? distance : ` • ${distance}`}
              </ScaledText>
            )}
          </View>
        </Touchable>
        {!!store.phone && <CallPhoneButton phone={store.phone} hideLabel style={styles.call} />}
      </View>
      <SelectedStoreButton store={store} isSelectedStore={isSelectedStore} selectStore={selectStore} />
    </CardLayout>
  );
});

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    top: '50%',
    alignSelf: 'center',
    width: scale(343),
    marginTop: scale(4),
    marginHorizontal: 0,
  },
  row: { flexDirection: 'row', alignItems: 'center' },
  body: { flex: 1, gap: scale(2), padding: scale(12) },
  address: { ...typography.headline, maxWidth: scale(230) },
  workingTime: { flexShrink: 1 },
  distance: { ...typography.captionDemi, color: palette.mediumVoid },
  call: { marginRight: scale(12) },
});
