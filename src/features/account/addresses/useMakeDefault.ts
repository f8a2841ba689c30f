import type { AddressToSave } from '@client/services/customer/AddressService';
import { firstValueFrom } from 'rxjs';
import { useActions } from '@/core/store/useActions';
import { useTask } from '@/core/streams/useTask';
import { replaceDefaultAddress } from '@/core/thunks/addressesActions';

const actions = { replaceDefaultAddress };

/**
 * Makes an address the default one. The change takes several requests, so it runs to its end and reports its failure
 * even after the screen has closed; only `onDone` depends on the screen.
 */
export function useMakeDefault(onError: (error: Error) => void) {
  const store = useActions(actions);
  const [run, isBusy] = useTask();
  const change = async (address: AddressToSave) => {
    try {
      await firstValueFrom(store.replaceDefaultAddress(address));
      return true;
    } catch (error) {
      onError(error as Error);
      return false;
    }
  };
  const makeDefault = (address: AddressToSave, onDone?: () => void) =>
    run(() => change(address), { next: (isChanged) => isChanged && onDone?.(), error: onError });
  return [makeDefault, isBusy] as const;
}
