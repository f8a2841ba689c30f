import type { Store } from '@client/contract/vehicles/store';
import { StyleSheet, View } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { footerStyle, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { Icon } from '@/ui/controls/Icon';
import { ScanIcon } from '@/ui/icons/scanIcons';
import { ActionsBar } from '../info/ActionsBar';

const SCAN_LABEL = 'Scan a Product Barcode';

const trackFooter = (category: string, label: string) =>
  AnalyticsService.trackGAEvent({ category, action: 'footer card', label });

/** The buttons under a store's details: scan a barcode, call, get directions. */
export const StoreDetailsFooter = ({ store }: { store: Store }) => (
  <View style={styles.footer}>
    <ScanProduct storeId={store.id} />
    <ActionsBar
      store={store}
      onCallClick={() => trackFooter(EventCategory.StoreDetail, `call store ${store.id}`)}
      containerStyle={styles.actions}
    />
  </View>
);

function ScanProduct({ storeId }: { storeId: string }) {
  const scan = () => {
    trackFooter(`${EventCategory.StoreDetail} ${storeId}`, 'scan a product barcode');
    NavigationService.navigate(Routes.ProductBarcodeScanner());
  };
  return (
    <ActionButton fullWidth accessibilityLabel={SCAN_LABEL} onPress={scan} containerStyle={styles.scan}>
      <Icon Image={ScanIcon} imageWidth={scale(13)} imageHeight={scale(12)} color={palette.neutralGray} />
      <ScaledText style={styles.scanLabel}>{SCAN_LABEL}</ScaledText>
    </ActionButton>
  );
}

const styles = StyleSheet.create({
  footer: { ...footerStyle, height: 'auto', paddingHorizontal: scale(16), paddingVertical: scale(12) },
  actions: { marginTop: scale(8), paddingHorizontal: 0, paddingBottom: 0 },
  scan: { flexDirection: 'row', alignItems: 'center', gap: scale(12), paddingVertical: scale(6) },
  scanLabel: { ...typography.bodyDemi, flexShrink: 1, color: palette.neutralGray },
});
