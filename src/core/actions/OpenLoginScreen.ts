import { defer, first, map } from 'rxjs';
import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import { parseUrl } from '../texts/parseUrl';
import { UserService } from '../thunks/UserService';
import { OpenScreenOrHome } from './OpenScreenOrHome';

/** Opens the sign-in screen, or the home screen if the user is already signed in. */
export class OpenLoginScreen extends OpenScreenOrHome {
  static match(url: string, isDeepLinkAction?: boolean): OpenLoginScreen | undefined {
    if (parseUrl(url).pathName !== '/web/UserRegistrationForm') return undefined;
    return new OpenLoginScreen({ url, isDeepLinkAction });
  }

  execute() {
    return defer(() => {
      this.beforeExecute('Login');
      return UserService.isUserRegistered().pipe(
        first(),
        map((isRegistered) => NavigationService.navigate(isRegistered ? Routes.Home() : Routes.Login())),
      );
    });
  }
}
