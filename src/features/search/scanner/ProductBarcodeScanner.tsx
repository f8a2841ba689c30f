import type { ProductSearchResult } from '@client/contract/catalog/search';
import { NotFoundError } from '@client/contract/errors/typedErrors';
import { useState } from 'react';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { logger } from '@/core/api/logger';
import { RefinementPreferencesBuilder } from '@/core/catalog/RefinementPreferencesBuilder';
import { SearchService } from '@/core/catalog/SearchService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useFocusCheck } from '@/core/navigation/useFocusCheck';
import { useTask } from '@/core/streams/useTask';
import { ToastService } from '@/core/toasts/ToastService';
import { isVehicleComplete } from '@/features/vehicle/common/vehicleUtils';
import { CodeScannerLayout } from '@/ui/screen/CodeScannerLayout';
import { useCodeScanner } from '@/ui/screen/useCodeScanner';
import { ScannerErrorModal } from './ScannerErrorModal';

/** UPC-A or EAN-13. */
const productCodePattern = /^\d{12,13}$/;

const timeoutError = {
  title: 'Product Not Scanned',
  message: 'Line up the barcode inside the white box and keep the phone steady',
  eventAction: 'product not scanned',
};
const noResultError = (upc: string) => ({
  title: 'No Result',
  message: `We could not find product for ${upc}`,
  eventAction: 'no result',
});

const track = (action: string, label: string) =>
  AnalyticsService.trackGAEvent({ category: EventCategory.ScanProduct, action, label });

const restrictedCameraHandlers = {
  onClose: () => track('camera restricted', 'close'),
  onChange: () => track('camera restricted', 'change'),
};

/** Reads a product's barcode, and opens that product or the parts that can replace it. */
export function ProductBarcodeScanner() {
  const [run, isSearching] = useTask();
  const isFocused = useFocusCheck();
  // The texts stay while the modal fades out.
  const [error, setError] = useState({ ...timeoutError, isVisible: false });

  const search = (upc: string) => {
    track('scan', upc);
    const refinementPreferences = new RefinementPreferencesBuilder().build();
    const showNoResult = () => setError({ ...noResultError(upc), isVisible: true });
    run(() => SearchService.search({ upc }, refinementPreferences), {
      next: ({ products: [product], interchangeableParts, usedVehicle }) => {
        // A link or a notification has led elsewhere meanwhile.
        if (!isFocused()) return;
        if (product?.id) {
          track('scan', 'complete');
          openProduct(product.id, usedVehicle);
        } else if (interchangeableParts?.length) {
          NavigationService.navigate(Routes.Products({ searchPreferences: { upc }, refinementPreferences }));
        } else {
          showNoResult();
        }
      },
      error: (failure) => {
        showNoResult();
        if (failure instanceof NotFoundError) return;
        logger.error('Error searching for a product by its barcode', failure);
        // Or a lost connection would pass for "we don't sell it".
        ToastService.showErrorToast(failure);
      },
    });
  };

  const scanner = useCodeScanner({
    pattern: productCodePattern,
    isDisabled: isSearching || error.isVisible,
    onCode: search,
    onTimeout: () => setError({ ...timeoutError, isVisible: true }),
    restrictedCameraHandlers,
  });
  const dismissError = (label: string) => {
    track(error.eventAction, label);
    setError({ ...error, isVisible: false });
  };

  return (
    <CodeScannerLayout
      title="Scan a Product"
      scanner={scanner}
      isLoading={isSearching}
      loadingMessage="Barcode Detected..."
      popup={
        <ScannerErrorModal
          isVisible={error.isVisible && !isSearching}
          title={error.title}
          message={error.message}
          onSearchProducts={() => dismissError('search for products')}
          onClose={() => {
            dismissError('scan again');
            scanner.scanAgain();
          }}
        />
      }
    />
  );
}

const openProduct = (productId: string, vehicle: ProductSearchResult['usedVehicle']) =>
  NavigationService.navigate(
    Routes.ProductDetails({
      productId,
      goBack: () => NavigationService.navigate(Routes.Home({})),
      fitmentVehicle: vehicle && isVehicleComplete(vehicle) ? vehicle : undefined,
      showFitment: true,
    }),
  );
