import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { of, tap } from 'rxjs';
import { logger } from '@/core/api/logger';
import type { RouteParams } from '@/core/navigation/routeParams';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { getDefaultStoreId } from '@/core/store/stores';
import { ToastService } from '@/core/toasts/ToastService';
import { useStore } from '@/features/stores/info/useStore';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { HeaderButton } from '@/ui/controls/HeaderButton';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { saveSpecLink } from './saveSpecLink';
import { useVehicleAttributes } from './useVehicleAttributes';
import { VehicleDetailsForm } from './VehicleDetailsForm';
import type { UpdateFitmentVehicle } from './VehicleDetailsFormContent';
import { VehicleDetailsStoreInfo } from './VehicleDetailsStoreInfo';

/** The screen that asks for the vehicle attributes that a fitment check still needs. */
export function VehicleDetailsPrompt() {
  const { fitmentVehicle, fitmentVehicleSpecLink, missingVehicleAttributes } =
    useRouteParams('VehicleDetailsPrompt');
  const { goBack, setParams } = useNavigation<NavigationProp<RouteParams, 'VehicleDetailsPrompt'>>();
  const { data: defaultStore } = useStore(useSelector(getDefaultStoreId) ?? undefined);
  const [isStoreHelpShown, setIsStoreHelpShown] = useState(false);
  const {
    data: attributeDetails,
    loading,
    error,
  } = useVehicleAttributes(missingVehicleAttributes, fitmentVehicleSpecLink, (failure) => {
    logger.error('Error loading vehicle attributes', failure);
    ToastService.showErrorToast('Error loading the needed fitment information');
    setIsStoreHelpShown(true);
  });

  const startOver = () => {
    setIsStoreHelpShown(false);
    // A new list loads the options again.
    if (error) setParams({ missingVehicleAttributes: [...missingVehicleAttributes] });
  };
  const updateFitmentVehicle: UpdateFitmentVehicle = ({ specLink, shouldShowStoreInfo = false }) =>
    shouldShowStoreInfo
      ? of(undefined).pipe(tap(() => setIsStoreHelpShown(true)))
      : saveSpecLink(fitmentVehicle.id, specLink).pipe(tap(goBack));

  return (
    <ScreenLayout
      withScrollView
      style={{ container: styles.screen, scrollViewContent: styles.content }}
      header={
        <CustomHeader
          title="Vehicle Details"
          centerTitle
          onBackButtonPress={goBack}
          rightComponent={<HeaderButton label="Cancel" onPress={goBack} />}
        />
      }
    >
      <Loading isLoading={loading}>
        {isStoreHelpShown ? (
          <VehicleDetailsStoreInfo defaultStore={defaultStore} startOver={startOver} />
        ) : (
          <VehicleDetailsForm
            defaultStore={defaultStore}
            attributeDetails={attributeDetails}
            updateFitmentVehicle={updateFitmentVehicle}
          />
        )}
      </Loading>
    </ScreenLayout>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.pure },
  content: { flexGrow: 1, padding: scale(16), paddingTop: scale(24) },
});
