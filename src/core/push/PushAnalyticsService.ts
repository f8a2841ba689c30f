import type { Address } from '@client/contract/customer/address';
import type { UserProfile } from '@client/contract/customer/user';
import { getTimeZoneLabel } from './getTimeZoneLabel';
import type { MobilePushAttributes } from './MobilePushAttributes';
import { PushNotificationsService } from './PushNotificationsService';

type Attributes = Partial<Record<MobilePushAttributes, string | undefined>>;

/** An empty string clears the previous user's value. */
function setAttributes(attributes: Attributes): void {
  for (const [name, value = ''] of Object.entries(attributes)) {
    void PushNotificationsService.setAttribute(name as MobilePushAttributes, value);
  }
}

/** Sends user attributes to the marketing cloud. */
export const PushAnalyticsService = {
  updateSFMCAttributesOnLogin({
    userId,
    loyaltyNumber,
    lastName,
  }: Pick<UserProfile, 'userId' | 'loyaltyNumber' | 'lastName'>): void {
    setAttributes({ UserId: userId, VelmoraLoyaltyNumber: loyaltyNumber, LastName: lastName });
    PushAnalyticsService.updateTimeZone();
  },

  updateAttributesOnAddressChange({
    city,
    state,
    lastName,
    zipCode,
  }: Pick<Address, 'city' | 'state' | 'lastName' | 'zipCode'>): void {
    setAttributes({ City: city, State: state, LastName: lastName, ZipCode: zipCode });
  },

  updateTimeZone: (): void => setAttributes({ DeviceTimeZone: getTimeZoneLabel() }),
};
