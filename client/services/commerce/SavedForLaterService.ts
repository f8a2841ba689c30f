import { map, type Observable } from 'rxjs';
import type {
  AddSavedForLaterItemParams,
  AddSavedForLaterItemsRequest,
  SavedForLaterResponse,
  UpdateSavedForLaterItemResponse,
} from '../../contract/commerce/savedForLater';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { path } from '../path';
import { ServiceApi } from '../ServiceApi';

/** The user's saved-for-later list. */
export class SavedForLaterService {
  readonly getSavedForLater: () => Observable<SavedForLaterResponse>;
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface, sharedRequests: { getSavedForLater?: boolean } = {}) {
    this.api = new ServiceApi(auth, { authentication: 'required' });
    this.getSavedForLater = optionallySharedRequest(sharedRequests.getSavedForLater, () =>
      this.api.get('/user/savedProducts'),
    );
  }

  /** Emits the ids of the new entries, one for each product. */
  addItemsToSavedForLater(request: AddSavedForLaterItemsRequest) {
    return this.api.post<UpdateSavedForLaterItemResponse[]>('/user/savedProducts', request);
  }

  addItemToSavedForLater(item: AddSavedForLaterItemParams) {
    return this.api
      .post<[UpdateSavedForLaterItemResponse]>('/user/savedProducts', { items: [item] })
      .pipe(map(([added]) => added));
  }

  removeItemFromSavedForLater(savedForLaterItemId: string) {
    return this.api.delete<UpdateSavedForLaterItemResponse>(path`/user/savedProducts/${savedForLaterItemId}`);
  }
}
