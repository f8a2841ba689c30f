import type { InStoreService, Store } from '@client/contract/vehicles/store';
import { StyleSheet, View } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { outlinedBox, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAppActions } from '@/ui/base/useAppActions';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { ActionButton } from '@/ui/controls/ActionButton';
import { RemoteImage } from '@/ui/display/RemoteImage';

/** The free services of a store as tiles; nothing for a store without any. */
export function InStoreServicesList({ store: { id, inStoreServices } }: { store: Store }) {
  if (inStoreServices.length === 0) return null;
  return (
    <View style={styles.block}>
      <ScaledText accessibilityRole="header" style={typography.bodyBold}>
        Free In-Store Services
      </ScaledText>
      <View style={styles.tiles}>
        {inStoreServices.map((inStoreService, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: services have no id, and their order is fixed
          <InStoreServiceItem key={index} inStoreService={inStoreService} storeId={id} />
        ))}
      </View>
    </View>
  );
}

function InStoreServiceItem({
  inStoreService,
  storeId,
}: {
  inStoreService: InStoreService;
  storeId: string;
}) {
  const { service, image, moreInfoUrl, label } = inStoreService;
  const { createAndExecuteAppAction } = useAppActions();
  const fontSizeScaleFactor = useFontSizeScaleFactor();
  const minHeight = scale(84) + fontSizeScaleFactor * scale(36);
  const learnMore = () => {
    AnalyticsService.trackGAEvent({
      category: `${EventCategory.StoreDetail} ${storeId} - free in store services`,
      action: service.toLowerCase(),
      label: 'learn more',
    });
    createAndExecuteAppAction(moreInfoUrl);
  };
  return (
    <View style={[styles.tile, { minHeight }]}>
      {!!image && <RemoteImage uri={image} style={styles.image} />}
      <ScaledText numberOfLines={fontSizeScaleFactor > 1 ? 3 : 2} style={styles.name}>
        {service}
      </ScaledText>
      {!!moreInfoUrl && (
        <ActionButton
          color="diminished"
          accessibilityHint={service}
          maxFontSizeScaleFactor={1.4}
          onPress={learnMore}
          containerStyle={styles.button}
          labelStyle={typography.smallLabelDemi}
        >
          {label || 'Learn More'}
        </ActionButton>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: scale(12), marginVertical: scale(16) },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: scale(15) },
  tile: {
    ...outlinedBox,
    width: scale(164),
    padding: scale(8),
  },
  image: { width: scale(24), height: scale(24), marginBottom: scale(4) },
  name: {
    ...typography.smallDemi,
    marginBottom: scale(2),
    lineHeight: scale(18),
    color: palette.neutralGray,
  },
  button: {
    minHeight: scale(32),
    marginTop: 'auto',
    paddingHorizontal: 0,
    paddingVertical: 0,
    borderRadius: scale(4),
  },
});
