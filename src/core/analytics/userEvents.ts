import { VelmoraFlowType } from '@client/contract/customer/loyaltyEnums';
import type { UserProfile } from '@client/contract/customer/user';
import type { Vehicle } from '@client/contract/vehicles/vehicle';
import { firebaseAnalytics } from '@/platform/vendors/firebaseAnalytics';
import { tealium } from '@/platform/vendors/tealium';
import { wunderkind } from '@/platform/vendors/wunderkind';
import { getSearchString } from '../catalog/searchFilters';
import type { SearchPreferences } from '../catalog/searchPreferences';
import { NavigationInspectorService } from '../navigation/NavigationInspectorService';
import { redactUrl } from '../texts/redactUrl';
import { withCommonData } from './commonData';
import { EventCategory } from './EventCategory';
import { isFirebaseDataCollectionEnabled, logEvent, sendToFirebase, sendToFirebaseAlone } from './eventLog';
import { hashEmail } from './hashEmail';
import { KochavaService } from './KochavaService';
import { EnhancedEcommerceAction, TrackingEventName } from './trackingNames';

const getScreenTitle = () => NavigationInspectorService.getCurrentRouteName();

export function setFirebaseCommonData({ userId, type, loyaltyNumber }: UserProfile): void {
  if (!isFirebaseDataCollectionEnabled()) return;
  firebaseAnalytics.setUserId(userId);
  firebaseAnalytics.setUserProperties({ user_type: type, vl_loyalty_no: loyaltyNumber ?? null });
}

export function setFirebaseDefaultParams({ defaultStoreId }: { defaultStoreId: string | undefined }): void {
  if (!isFirebaseDataCollectionEnabled()) return;
  firebaseAnalytics.setDefaultEventParameters({ primary_store_number: defaultStoreId ?? null });
}

interface GAEvent {
  category: string;
  action: string;
  label: string;
  value?: string | number;
}

export function trackGAEvent(event: GAEvent, screenTitle = getScreenTitle()): void {
  const { category, action, label, value } = event;
  const parameters = {
    screen_title: screenTitle,
    event_category: category,
    event_action: action,
    event_label: label,
    // The analytics services expect a value for this event only.
    ...(category === EventCategory.Home && action === 'promotion card' && { event_value: value }),
  };
  sendToFirebase('GAEvent', parameters);
  withCommonData((common) => {
    tealium.trackEvent(TrackingEventName.GA_EVENT, { ...parameters, ...common });
    logEvent(TrackingEventName.GA_EVENT, { category, action, label, value });
  });
}

export function trackCustomEvent({
  eventName,
  eventParams,
}: {
  eventName: string;
  eventParams: object;
}): void {
  sendToFirebaseAlone(eventName, eventParams);
}

export function trackSelectContent(content: { contentType: string; itemId: string }): void {
  sendToFirebaseAlone(
    'select_content',
    { content_type: content.contentType.toLowerCase(), item_id: content.itemId.toLowerCase() },
    content,
  );
}

export function trackShare(contentType: string, itemId: string, detail?: string): void {
  const parameters = { content_type: contentType, item_id: itemId, method: 'link', event_detail: detail };
  sendToFirebaseAlone('share', parameters, { contentType });
}

export function trackLogin(email: string): void {
  sendToFirebase('login', { method: 'email' });
  wunderkind.trackLoggedInEvent(email, 'email');
  logEvent('login');
}

export function trackRegistrationCompletion(email: string): void {
  sendToFirebase('sign_up', { method: 'email' });
  wunderkind.trackLoggedInEvent(email, 'email');
  trackNewMember(TrackingEventName.REGISTRATION_COMPLETE, 'registration_complete', () => logEvent('sign_up'));
}

export function trackVelmoraSignUp(flowType: VelmoraFlowType): void {
  const groupId = flowType === VelmoraFlowType.JOIN ? 'velmora new member' : 'velmora linked user';
  sendToFirebase('join_group', { group_id: groupId });
  trackNewMember(TrackingEventName.VELMORA_SIGN_UP, 'velmora_sign_up', () =>
    logEvent('join_group', { groupId }),
  );
}

function trackNewMember(event: TrackingEventName, name: string, log: () => void): void {
  const screen_title = getScreenTitle();
  withCommonData((common) => {
    KochavaService.sendEvent(event, {
      ...common,
      screen_title,
      event_name: name,
      enh_action: EnhancedEcommerceAction.REGISTER,
      user_id: common.user_id ?? '',
    });
    log();
  });
}

export function trackSearch(preferences: SearchPreferences): void {
  const searchTerm = getSearchString(preferences) ?? '';
  sendToFirebaseAlone('search', { search_term: searchTerm.toLowerCase() }, { searchTerm });
}

interface StoreSearch {
  searchPhrase?: string;
  geocodeLocation?: { lat: number; lng: number };
  /** In miles. */
  radius?: number;
}

export function trackStoreSearch({ searchPhrase, geocodeLocation, radius }: StoreSearch): void {
  const screen_title = getScreenTitle();
  withCommonData((common) =>
    KochavaService.sendEvent(TrackingEventName.STORE_FINDER_SEARCH, {
      ...common,
      screen_title,
      event_name: 'store_finder_search',
      enh_action: EnhancedEcommerceAction.SEARCH,
      location: searchPhrase || (geocodeLocation && `${geocodeLocation.lat},${geocodeLocation.lng}`),
      radius,
    }),
  );
}

export function trackAddVehicle(vehicle: Omit<Vehicle, 'id'>): void {
  trackVehicle(TrackingEventName.ADD_VEHICLE, vehicle);
}

export function trackUpdateVehicle(vehicle: Vehicle): void {
  trackVehicle(TrackingEventName.UPDATE_VEHICLE, vehicle, { vehicle_id: vehicle.id });
}

function trackVehicle(event: TrackingEventName, vehicle: Omit<Vehicle, 'id'>, more?: object): void {
  const screen_title = getScreenTitle();
  withCommonData((common) =>
    KochavaService.sendEvent(event, {
      ...common,
      screen_title,
      // Also used for updates: the analytics services have no other event name.
      event_name: 'add_vehicle',
      enh_action: EnhancedEcommerceAction.ADD,
      vehicle_year: vehicle.year,
      vehicle_make: vehicle.make,
      vehicle_model: vehicle.model,
      vehicle_engine: vehicle.engine,
      ...more,
    }),
  );
}

export function trackAppLaunch(launchUrl?: string | null): void {
  const url = redactUrl(launchUrl ?? '');
  withCommonData((common) => {
    tealium.trackEvent(TrackingEventName.APP_LAUNCH, {
      event_name: 'app_launch',
      app_package: 'vur.odadizovo',
      current_url: url,
      referring_url: url,
      hash_customeremail: hashEmail(common.email),
      ...common,
    });
    logEvent('app_launch', { url });
  });
}
