import { UserType } from '@client/contract/customer/userEnums';
import { firstValueFrom, of } from 'rxjs';
import { geolocation } from '@/platform/device/geolocation';
import { permissions } from '@/platform/device/permissions';
import { recordedCalls } from '@/platform/vendors/recordCalls';
import { logger } from '../api/logger';
import { UserStateRepositoryImpl } from '../api/UserStateRepositoryImpl';
import { GooglePlacesService } from '../device/GooglePlacesService';
import { createAppStateStore } from '../store/createAppStateStore';
import { StateStoreHolder } from '../store/StateStoreHolder';
import { actions as storesActions } from '../store/stores';
import { AnalyticsService } from './AnalyticsService';
import { KochavaService } from './KochavaService';

jest.mock('expo-tracking-transparency', () => ({
  getAdvertisingId: () => 'ad-1',
  getTrackingPermissionsAsync: async () => ({ granted: true }),
}));

jest.mock('expo-file-system', () => ({ Paths: { availableDiskSpace: 63.7e9, totalDiskSpace: 128e9 } }));

const shortNames: Record<string, string> = {
  'Firebase Analytics': 'F',
  Tealium: 'T',
  Kochava: 'K',
  Wunderkind: 'W',
};

/** What was sent to the services since the last report, in order; "L" is the app's own log. */
interface Report {
  /** Service and event, such as "F purchase"; for Wunderkind the name of the call. */
  sequence: string[];
  /** The data of the event, by service and event. */
  data: Record<string, Record<string, unknown>>;
}

/**
 * For tests: a registered user of store 8968 who shares their position in Raleigh, with all services running. Runs
 * on fake timers.
 */
export async function startAnalytics() {
  jest.useFakeTimers();
  jest.spyOn(permissions, 'check').mockResolvedValue('granted');
  jest.spyOn(geolocation, 'areServicesOn').mockResolvedValue(true);
  const coords = { latitude: 35.78, longitude: -78.64, accuracy: 5 };
  jest.spyOn(geolocation, 'getCurrentPosition').mockResolvedValue({ coords, timestamp: 0 });
  jest.spyOn(GooglePlacesService, 'getCurrentAddress').mockReturnValue(of('1 Main St, Raleigh, NC'));
  // Recorded with the vendors' calls, so that a report shows the order of both.
  jest.spyOn(logger, 'info').mockImplementation((message, entry) => {
    if (message === 'event') recordedCalls.push({ sdk: 'L', call: 'info', values: [entry] });
  });

  const store = createAppStateStore();
  StateStoreHolder.setGlobalStore(store);
  store.dispatch(storesActions.getDefaultStoreId.success('8968'));
  const profile = { userId: '7', type: UserType.REGISTERED, email: ' Ann@Example.com', loyaltyNumber: '55' };
  await firstValueFrom(UserStateRepositoryImpl.writeUserProfile(profile));

  AnalyticsService.setIsFirebaseDataCollectionEnabled(true);
  KochavaService.configureOrShutdown(true, '7');
  await jest.advanceTimersByTimeAsync(0);
  recordedCalls.length = 0;
  return store;
}

/** Runs an operation to its end and returns what it has sent. */
export async function getReport(operation: () => void): Promise<Report> {
  operation();
  await jest.advanceTimersByTimeAsync(0);
  const report: Report = { sequence: [], data: {} };
  for (const { sdk, call, values } of recordedCalls.splice(0)) {
    const event = describeCall(sdk, call, values);
    report.sequence.push(event);
    report.data[event] = values.at(-1) as Record<string, unknown>;
  }
  return report;
}

function describeCall(sdk: string, call: string, values: unknown[]): string {
  const service = shortNames[sdk] ?? sdk;
  if (service === 'L') return `L ${(values[0] as { name: string }).name}`;
  const isNamed = ['logEvent', 'trackEvent', 'trackView', 'sendEventWithDictionary'].includes(call);
  return `${service} ${isNamed ? values[0] : call}`;
}
