import { useState } from 'react';
import { ScrollView } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { getEventCategoryByRoute } from '@/core/analytics/analyticsEventParams';
import { EventCategory } from '@/core/analytics/EventCategory';
import { useIsRegistered } from '@/core/api/useUserProfile';
import { NavigationInspectorService } from '@/core/navigation/NavigationInspectorService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import { canScanCards } from '@/platform/vendors/dyScan';
import { ScaledText } from '@/ui/base/ScaledText';
import { typography } from '@/ui/base/typography';
import { CardIcon, GiftCardIcon } from '@/ui/icons/accountIcons';
import { SearchDarkIcon } from '@/ui/icons/commonIcons';
import { QRCodeIcon } from '@/ui/icons/scanIcons';
import { AddVehicleIcon } from '@/ui/icons/vehicleIcons';
import { GiftCardScanModal } from '@/ui/media/GiftCardScanModal';
import { BottomRegularTray } from '@/ui/modals/BottomRegularTray';
import { TrayMenuItem } from '@/ui/modals/TrayMenuItem';
import { styles as menuItemStyles } from '@/ui/modals/TrayMenuItem.styles';
import { useAfterHiding } from '@/ui/modals/useAfterHiding';

interface Props {
  isVisible: boolean;
  hideTray: () => void;
  isWithinInterchangeScreen?: boolean;
}

/** Lists what the camera can scan, and opens the matching scanner. */
export function CameraScanTray({ isVisible, hideTray, isWithinInterchangeScreen = false }: Props) {
  const isRegistered = useIsRegistered();
  const [isScanningGiftCard, setIsScanningGiftCard] = useState(false);

  // The next screen opens once the tray or the gift card scanner has gone.
  const [afterHiding, onHidden] = useAfterHiding();
  const openNext = (screen: RouteTarget) => afterHiding(() => NavigationService.navigate(screen));
  const leaveFor = (screen: RouteTarget) => {
    openNext(screen);
    hideTray();
  };

  return (
    <>
      <BottomRegularTray
        title="Scan With Your Camera"
        isVisible={isVisible}
        hideTray={hideTray}
        onTrayHide={onHidden}
      >
        <ScrollView alwaysBounceVertical={false}>
          <TrayMenuItem
            icon={SearchDarkIcon}
            element={<EntryText text="Bar/QR-Code to Lookup Product" />}
            onPress={() => {
              leaveFor(Routes.ProductBarcodeScanner());
              trackProductScan(isWithinInterchangeScreen);
            }}
          />
          <TrayMenuItem
            withDivider
            icon={AddVehicleIcon}
            element={<EntryText text="VIN Bar/QR-Code to Add Vehicle to Garage" />}
            onPress={() => leaveFor(Routes.VehicleScanVin({}))}
          />
          {isRegistered && canScanCards && (
            <TrayMenuItem
              withDivider
              icon={CardIcon}
              element={<EntryText text="Credit Card to Add to Stored Payments" />}
              onPress={() => leaveFor(Routes.StoredPayments({ autoScanCard: true }))}
            />
          )}
          <TrayMenuItem
            withDivider
            icon={GiftCardIcon}
            element={<EntryText text="Gift Card Barcode to Check Balance" />}
            onPress={() => {
              hideTray();
              setIsScanningGiftCard(true);
            }}
          />
          <TrayMenuItem
            withDivider
            icon={QRCodeIcon}
            element={<EntryText text="Store QR-Code to Learn More" />}
            onPress={() => leaveFor(Routes.Scanner())}
          />
        </ScrollView>
      </BottomRegularTray>
      <GiftCardScanModal
        isVisible={isScanningGiftCard}
        onClose={() => setIsScanningGiftCard(false)}
        onCardMatch={(cardNumber) => openNext(Routes.GiftCardsBalanceCheck({ cardNumber }))}
        onSecondaryInformativePress={() => openNext(Routes.GiftCardsBalanceCheck(undefined))}
        onModalHide={onHidden}
      />
    </>
  );
}

/** Small enough for the longest entry to fit one line. Enlarged, it wraps: a cut would hide what the scan is for. */
const EntryText = ({ text }: { text: string }) => (
  <ScaledText style={[menuItemStyles.text, typography.smallDemi]}>{text}</ScaledText>
);

function trackProductScan(isWithinInterchangeScreen: boolean) {
  const track = (category: string) =>
    AnalyticsService.trackGAEvent({ category, action: 'scan a product', label: 'open camera' });
  const category = getEventCategoryByRoute(NavigationInspectorService.getCurrentRouteName());
  if (category === EventCategory.Home || category === EventCategory.ProductDetail) track(category);
  if (category === EventCategory.ProductList && isWithinInterchangeScreen)
    track(EventCategory.PartsInterchange);
}
