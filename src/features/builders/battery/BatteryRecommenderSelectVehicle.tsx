import type { UserVehicle } from '@client/contract/vehicles/garage';
import type { Store } from '@client/contract/vehicles/store';
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { useComplexViewTracking } from '@/core/analytics/useComplexViewTracking';
import { logger } from '@/core/api/logger';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { getVehicles } from '@/core/store/garage';
import { useActions } from '@/core/store/useActions';
import { useObservable } from '@/core/streams/useObservable';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useTask } from '@/core/streams/useTask';
import { getGarage } from '@/core/thunks/garageActions';
import { ToastService } from '@/core/toasts/ToastService';
import { VehicleGarage } from '@/features/vehicle/garage/VehicleGarage';
import { FontWeight } from '@/ui/base/fontFaces';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { commonStyles } from '@/ui/display/commonStyles';
import { emptyUnmountStyle, Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { BatteryRecommenderHeader, trackExit } from './BatteryRecommenderHeader';
import { BatteryRecommenderNoDefaultResultsModal } from './BatteryRecommenderNoDefaultResultsModal';
import { probeVehicle } from './probeVehicle';

const actions = { getGarage };

/** The recommender's first step. The questions follow only for a vehicle that has batteries. */
export function BatteryRecommenderSelectVehicle() {
  const { campaignData, vehicleId } = useRouteParams('BatteryRecommenderSelectVehicle');
  useComplexViewTracking({ screen: 'BatteryRecommenderSelectVehicle', campaignData });

  const store = useActions(actions);
  const { loading: isLoadingGarage } = useObservable(() => store.getGarage(), [], {
    retryOnScreenFocus: false,
    onError: ToastService.showErrorToast,
  });
  const vehicles = useSelector(getVehicles);
  const { probe, isProbing, noResultsModal } = useProbe();

  // The vehicle wizard returns with the vehicle that it saved.
  const probeById = useStableCallback((wantedId?: string) => {
    const vehicle = vehicles.find(({ id }) => id === wantedId);
    if (vehicle) probe(vehicle);
  });
  useEffect(() => probeById(vehicleId), [vehicleId]);

  const navigation = useNavigation();
  const leave = () => {
    trackExit('back');
    navigation.goBack();
  };

  return (
    <ScreenLayout
      header={<BatteryRecommenderHeader onBackButtonPress={leave} />}
      style={{ container: commonStyles.pureBackground }}
    >
      <Loading isLoading={isLoadingGarage || isProbing} noUnmount noUnmountStyle={emptyUnmountStyle}>
        {!isLoadingGarage && (
          <>
            <ScaledText style={styles.intro}>
              Get the right battery recommendation based on your vehicle and your custom driving habits
            </ScaledText>
            <VehicleGarage
              simplified
              vehicles={vehicles}
              bundleBuilderType="Battery Recommender"
              onCardPress={probe}
            />
          </>
        )}
      </Loading>
      {noResultsModal && <BatteryRecommenderNoDefaultResultsModal {...noResultsModal} />}
    </ScreenLayout>
  );
}

/** Runs the probe for a chosen vehicle, and opens the questionnaire or the modal. */
function useProbe() {
  const [run, isProbing] = useTask();
  const [vehicle, setVehicle] = useState<UserVehicle>();
  const [defaultStore, setDefaultStore] = useState<Store>();
  const [isVisible, setIsVisible] = useState(false);

  const probe = (chosen: UserVehicle) =>
    run(
      () => {
        setVehicle(chosen);
        return probeVehicle(chosen);
      },
      {
        next: (result) => {
          if (!result.hasBatteries) {
            setDefaultStore((known) => result.defaultStore ?? known);
            setIsVisible(true);
          } else if (result.questionnaire) {
            const { questionnaire } = result;
            NavigationService.navigate(
              Routes.BatteryRecommenderPrimaryQuestionnaire({ vehicle: chosen, questionnaire }),
            );
          }
        },
        error: (error) => {
          logger.error('Error loading default store information', error);
          setIsVisible(true);
        },
      },
    );

  const noResultsModal = vehicle && { vehicle, defaultStore, isVisible, onClose: () => setIsVisible(false) };
  return { probe, isProbing, noResultsModal };
}

const styles = StyleSheet.create({
  intro: { ...typography.body, margin: scale(16), fontWeight: FontWeight.Book },
});
