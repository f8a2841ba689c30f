import { catchError, defer, map, of, switchMap } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { logger } from '../api/logger';
import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import { parseUrl, sanitizeQueryValue } from '../texts/parseUrl';
import { OpenScreenOrHome } from './OpenScreenOrHome';

/** Handles the link in a password reset e-mail. A link that is no longer valid restarts the reset. */
export class OpenPasswordReset extends OpenScreenOrHome {
  static match(url: string, isDeepLinkAction?: boolean): OpenPasswordReset | undefined {
    if (!parseUrl(url).path.startsWith('/web/ResetPasswordAction')) return undefined;
    return new OpenPasswordReset({ url, isDeepLinkAction });
  }

  readonly queryResetKey = this.query.resetKey;

  getResetKey(): string {
    const resetKey = sanitizeQueryValue(this.queryResetKey);
    if (!resetKey) throw new Error('Invalid password reset URL format');
    return resetKey;
  }

  execute() {
    return defer(() => of(this.getResetKey())).pipe(
      switchMap((resetKey) =>
        APIClient.user
          .decodeResetKey(resetKey)
          .pipe(map(({ email }) => Routes.PasswordResetByEmailFillInForm({ email, resetKey }))),
      ),
      catchError((error) => {
        logger.warn('Error receiving decoded email', error);
        return of(Routes.PasswordReset());
      }),
      map((target) => {
        this.beforeExecute(target.name);
        NavigationService.navigate(target);
      }),
    );
  }
}
