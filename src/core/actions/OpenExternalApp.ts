import { defer, of } from 'rxjs';
import { actions } from '../store/appLifecycle';
import { StateStoreHolder } from '../store/StateStoreHolder';
import type { AppAction } from './AppAction';

/** Leaves the app only when the user agrees: the shell asks him. */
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
