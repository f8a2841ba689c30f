import { defer, of } from 'rxjs';
import { logger } from '../api/logger';
import { redactUrl } from '../texts/redactUrl';
import type { AppAction } from './AppAction';

/** The action for a link that leads nowhere, in the app or outside. */
export class IgnoreLink implements AppAction {
  constructor(readonly url: string) {}

  execute() {
    return defer(() => {
      logger.info('Ignoring an unknown app link', { url: redactUrl(this.url) });
      return of(undefined);
    });
  }

  fallback() {
    return undefined;
  }
}
