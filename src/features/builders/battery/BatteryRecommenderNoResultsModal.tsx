import type { UserVehicle } from '@client/contract/vehicles/garage';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { RedExclamationMark } from '@/ui/icons/orderIcons';
import { InformativeModal } from '@/ui/modals/InformativeModal';
import { useAfterHiding } from '@/ui/modals/useAfterHiding';
import { BatteryRecommenderService } from './BatteryRecommenderService';

interface Props {
  isVisible: boolean;
  onClose: () => void;
  vehicle: UserVehicle;
}

/** Covers results that are empty. Every way of closing it leads elsewhere. */
export function BatteryRecommenderNoResultsModal({ isVisible, onClose, vehicle }: Props) {
  const [afterHiding, onHidden] = useAfterHiding();
  const closeAnd = (next: () => void) => {
    afterHiding(next);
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
      modalDidHide={onHidden}
    />
  );
}
