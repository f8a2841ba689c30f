import { defer, of } from 'rxjs';
import { actions } from '../store/appLifecycle';
import { StateStoreHolder } from '../store/StateStoreHolder';
import type { AppAction } from './AppAction';

/** Leaves the app, after the shell has asked the user to confirm. */
export class OpenExternalApp implements AppAction {
  constructor(readonly url: string) {}

  execute() {
    return defer(() => {
      StateStoreHolder.store?.dispatch(actions.updateRedirectUrl(this.url));
      return of(undefined);
    });
  }

  fallback() {
    return undefined;
  }
}
