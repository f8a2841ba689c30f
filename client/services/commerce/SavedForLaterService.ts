import { map, type Observable } from 'rxjs';
import type {
  AddSavedForLaterItemParams,
  AddSavedForLaterItemsRequest,
  SavedForLaterResponse,
  UpdateSavedForLaterItemResponse,
} from '../../contract/commerce/savedForLater';
import type { HttpConfig } from '../../contract/registry/http';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { path } from '../path';
import { requestBody } from '../requestBody';

/** The user's saved-for-later list. */
export class SavedForLaterService {
  readonly getSavedForLater: () => Observable<SavedForLaterResponse>;

  constructor(
    private readonly auth: AuthInterface,
    sharedRequests: { getSavedForLater?: boolean } = {},
  ) {
    this.getSavedForLater = optionallySharedRequest(sharedRequests.getSavedForLater, () =>
      this.send(() => ({ method: 'GET', url: '/user/savedProducts' })),
    );
  }

  /** Emits the ids of the new entries, one for each product. */
  addItemsToSavedForLater(request: AddSavedForLaterItemsRequest) {
    return this.send<UpdateSavedForLaterItemResponse[]>(() => ({
      method: 'POST',
      url: '/user/savedProducts',
      data: request,
    }));
  }

  addItemToSavedForLater(item: AddSavedForLaterItemParams) {
    return this.send<[UpdateSavedForLaterItemResponse]>(() => ({
      method: 'POST',
      url: '/user/savedProducts',
      data: { items: [item] },
    })).pipe(map(([added]) => added));
  }

  removeItemFromSavedForLater(savedForLaterItemId: string) {
    return this.send<UpdateSavedForLaterItemResponse>(() => ({
      method: 'DELETE',
      url: path`/user/savedProducts/${savedForLaterItemId}`,
    }));
  }

  private send<Body>(describe: () => HttpConfig) {
    return requestBody<Body>(this.auth, describe, { authentication: 'required' });
  }
}
