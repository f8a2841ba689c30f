import type { SearchResultExtraData } from '@/core/catalog/searchPreferences';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { DarkCarIcon } from '@/ui/icons/vehicleIcons';
import { InformativeModal } from '@/ui/modals/InformativeModal';

const message = [
  "We noticed your search doesn't match any vehicles in your garage.",
  'Try adding a new vehicle to find exact fitting parts everytime.',
].join('\n');

interface Props extends Partial<Pick<SearchResultExtraData, 'usedVehicle' | 'usedEntities'>> {
  isVisible: boolean;
  setIsVisible: (isVisible: boolean) => void;
}

/** Offers to add the vehicle that a phrase names to the garage. */
export function AddVehiclePopup({ usedVehicle, usedEntities, isVisible, setIsVisible }: Props) {
  const hide = () => setIsVisible(false);
  const openWizard = () =>
    NavigationService.navigate(Routes.VehicleWizard({ usedEntities, vehicle: usedVehicle }));
  return (
    <InformativeModal
      centerText
      isVisible={isVisible}
      HeaderIcon={DarkCarIcon}
      title="Are You Searching Parts for a Different Vehicle?"
      message={message}
      primaryButton={{ text: 'Add a Vehicle', onPress: hide, onModalHide: openWizard }}
      secondaryButton={{ text: 'Cancel', color: 'diminished', onPress: hide }}
      onClose={hide}
    />
  );
}
