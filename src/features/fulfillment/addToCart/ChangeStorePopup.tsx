/*
 * Asks a yes-or-no question about the chosen store and saves a yes as the default store. Both
 * answers end in `close`, which tracks the answer and then calls `onDismiss`. A yes closes only
 * after its request has completed or failed, and in the meantime a no is ignored.
 */
import { EventCategory } from '@/core/analytics/EventCategory';
import { useActions } from '@/core/store/useActions';
import { useTask } from '@/core/streams/useTask';
import { setDefaultStoreId } from '@/core/thunks/storesActions';
import { ToastService } from '@/core/toasts/ToastService';
import { RedPinIcon } from '@/ui/icons/storeIcons';
import { CustomAlertDialog } from '@/ui/modals/CustomAlertDialog';
import { trackOnScreens } from '../common/trackOnScreens';

interface Props {
  isVisible: boolean;
  onDismiss: () => void;
  chosenStoreId: string;
  modalDidHide?: () => void;
}

const actions = { setDefaultStoreId };

const trackedScreens = [
  EventCategory.ProductList,
  EventCategory.ProductDetail,
  EventCategory.BatteryRecommender,
  EventCategory.OilBundleBuilder,
];

/** Offers to make the pickup store that the shopper just chose their default store. */
export function ChangeStorePopup({ isVisible, onDismiss, chosenStoreId, modalDidHide }: Props) {
  const store = useActions(actions);
  const [run, isSaving] = useTask();

  // The only way out for either answer, so no path can dismiss the popup without tracking what the
  // shopper said.
  const close = (answer: 'yes' | 'not now') => {
    trackOnScreens(trackedScreens, 'would you like to make this your store', answer);
    onDismiss();
  };
  const accept = () =>
    run(() => store.setDefaultStoreId(chosenStoreId), {
      complete: () => close('yes'),
      // The shopper did say yes, so a failed request is tracked as 'yes' as well and still closes
      // the popup. Only the toast tells that the default store wasn't set.
      error: () => {
        ToastService.showInformativeToast('Something went wrong! We could not set default store.');
        close('yes');
      },
    });
  // Once the "YES!" request is sent it can't be cancelled.
  const decline = () => {
    if (!isSaving) close('not now');
  };

  return (
    <CustomAlertDialog
      isVisible={isVisible}
      Icon={RedPinIcon}
      title="Would you like to make this your store?"
      subtitle="Making this your store means we'll always suggest this store first as your go-to store"
      onAccept={accept}
      isAccepting={isSaving}
      onDismiss={decline}
      modalDidHide={modalDidHide}
    />
  );
}
