import type { AppAction } from './AppAction';
import { CampaignAppAction } from './CampaignAppAction';
import { OpenHomeScreen } from './OpenHomeScreen';

/** A link that leads to the home screen when its own can't be opened. */
export abstract class OpenScreenOrHome extends CampaignAppAction {
  fallback(): AppAction {
    return new OpenHomeScreen();
  }
}
