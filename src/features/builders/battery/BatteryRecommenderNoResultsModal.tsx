import type { UserVehicle } from '@client/contract/vehicles/garage';
import { useRef } from 'react';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { RedExclamationMark } from '@/ui/icons/orderIcons';
import { InformativeModal } from '@/ui/modals/InformativeModal';
import { BatteryRecommenderService } from './BatteryRecommenderService';

interface Props {
  isVisible: boolean;
  onClose: () => void;
  vehicle: UserVehicle;
}

/** Covers results that are empty. Every way of closing it leads elsewhere. */
export function BatteryRecommenderNoResultsModal({ isVisible, onClose, vehicle }: Props) {
  const leave = useRef<(() => void) | undefined>(undefined);
  const closeAnd = (next: () => void) => {
    leave.current = next;
    onClose();
  };
  return (
    <InformativeModal
      isVisible={isVisible}
      HeaderIcon={RedExclamationMark}
      title="Sorry"
      message="We don't have recommendations for this vehicle."
      centerText
      primaryButton={{
        text: 'See All Batteries that Fit your Vehicle',
        onPress: () => closeAnd(() => BatteryRecommenderService.viewAllBatteries(vehicle)),
      }}
      onClose={() => closeAnd(() => NavigationService.navigate(Routes.Home()))}
      modalDidHide={() => leave.current?.()}
    />
  );
}
