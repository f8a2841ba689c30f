import type { Address } from '@client/contract/customer/address';
import { readBySymbols } from '@/core/texts/accessibilityUtils';
import { PhoneFormatter } from './PhoneFormatter';
import { sanitizeStateAbbr, stateNameByAbbr } from './stateUtils';

/** What screen readers say for a saved address: the state by its name, the ZIP code digit by digit. */
export function getAddressAccessibilityInformation(address: Address) {
  const { firstName, lastName, addressLine1, addressLine2, city, state, zipCode = '', phone1 = '' } = address;
  const a11yAddressLine1 = addressLine1.trim() + (addressLine2 ? `, ${addressLine2}` : '');
  const stateName = stateNameByAbbr[sanitizeStateAbbr(state)] ?? state;
  const a11yAddressLine2 = `${city}, ${stateName} ${readBySymbols(zipCode)}`;
  return {
    a11yAddressLine1,
    a11yAddressLine2,
    a11yAddress: `Address ${firstName} ${lastName} ${a11yAddressLine1} ${a11yAddressLine2}. Phone number ${PhoneFormatter.internalToVisual(phone1)}`,
  };
}
