import { useActions } from '@/core/store/useActions';
import { useTask } from '@/core/streams/useTask';
import { setDefaultVehicleId } from '@/core/thunks/garageActions';
import { ToastService } from '@/core/toasts/ToastService';
import { DarkCarIcon } from '@/ui/icons/vehicleIcons';
import { CustomAlertDialog } from '@/ui/modals/CustomAlertDialog';
import { trackRefinement } from './refinementAnalytics';

const actions = { setDefaultVehicleId };

const trackAnswer = (answer: 'yes' | 'no') => trackRefinement(answer, 'change default vehicle pop up');

interface Props {
  isVisible: boolean;
  chosenVehicleId: string;
  /** Called when the question is settled, whatever the answer. */
  onDismiss: () => void;
  /** Called when the dialog has left the screen. */
  onHidden: () => void;
}

/** Offers to make the vehicle chosen for a search the default one. */
export function UpdateDefaultVehiclePopup({ isVisible, chosenVehicleId, onDismiss, onHidden }: Props) {
  const store = useActions(actions);
  const [run, isSaving] = useTask();
  const isAnswered = isSaving || !isVisible;

  const decline = () => {
    if (isAnswered) return;
    trackAnswer('no');
    onDismiss();
  };
  const accept = () => {
    if (isAnswered) return;
    // The product list would clear the filters that were just chosen if it heard of the change.
    run(() => store.setDefaultVehicleId({ vehicleId: chosenVehicleId, doNotNotifySubscribers: true }), {
      complete: () => {
        trackAnswer('yes');
        ToastService.showInformativeToast('Default vehicle updated.');
        onDismiss();
      },
      error: () => {
        ToastService.showInformativeToast('Something went wrong! We could not set default vehicle.');
        onDismiss();
      },
    });
  };
  return (
    <CustomAlertDialog
      isVisible={isVisible}
      Icon={DarkCarIcon}
      title="Would you like to make this your default vehicle?"
      subtitle="Making this your vehicle means we'll search parts related to this vehicle"
      onDismiss={decline}
      onAccept={accept}
      isAccepting={isSaving}
      modalDidHide={onHidden}
    />
  );
}
