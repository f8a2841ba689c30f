import { recordCalls } from './recordCalls';

interface TealiumConfig {
  account: string;
  profile: string;
  environment: string;
  dataSource: string | undefined;
  dispatchers: ('Collect' | 'TagManagement')[];
  collectors: ('AppData' | 'DeviceData' | 'Lifecycle' | 'Connectivity')[];
  visitorServiceEnabled: boolean;
  deepLinkTrackingEnabled: boolean;
}

/** The tag manager. */
export const tealium = recordCalls('Tealium', {
  /** Resolves with whether it started. */
  initialize: async (_config: TealiumConfig) => true,
  trackEvent(_name: string, _data: object) {},
  trackView(_name: string, _data: object) {},
});
