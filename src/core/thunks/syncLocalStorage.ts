import { mapToVoid } from '@client/core/streams/mapToVoid';
import { concatMap, defer, type Observable } from 'rxjs';
import type { AppDispatch } from '../store/RootState';
import { getPartialOrderItems } from './cartActions';
import { getGarage } from './garageActions';
import { getDefaultStoreId } from './storesActions';

/** Loads the user's cart, garage and default store into the store, one after the other. */
export const syncLocalStorage = (dispatch: AppDispatch): Observable<void> =>
  defer(() => dispatch(getPartialOrderItems())).pipe(
    concatMap(() => dispatch(getGarage())),
    concatMap(() => dispatch(getDefaultStoreId())),
    mapToVoid(),
  );
