import type { AppAction } from './AppAction';
import { CampaignAppAction } from './CampaignAppAction';
import { OpenHomeScreen } from './OpenHomeScreen';

/** Base class for links that fall back to the home screen when their own screen can't be opened. */
export abstract class OpenScreenOrHome extends CampaignAppAction {
  fallback(): AppAction {
    return new OpenHomeScreen();
  }
}
