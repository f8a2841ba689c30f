import type { WalletCard } from '@client/contract/commerce/wallet';
import type { Address } from '@client/contract/customer/address';
import { initialAddress } from '@/core/store/addresses';
import { actions } from '@/core/store/wallet';

export const fakeBillingAddress = (fields: Partial<Address> = {}): Address => ({
  ...initialAddress,
  addressId: 'home',
  firstName: 'Ann',
  lastName: 'Lee',
  email1: 'ann@example.com',
  phone1: '6145550101',
  addressLine1: '77 East Gay Street',
  city: 'Columbus',
  state: 'OH',
  zipCode: '43215',
  ...fields,
});

export const fakeWalletCard = (fields: Partial<WalletCard> = {}): WalletCard => ({
  digitalWalletId: 'visa',
  maskedPan: '411111XXXXXX1111',
  cardType: 'VISA',
  expirationDate: '12/2099',
  isDefault: true,
  nickName: '',
  token: 'stored',
  addressId: 'home',
  address: fakeBillingAddress(),
  ...fields,
});

/** The action that puts these cards into the store. */
export const walletLoaded = (...cards: WalletCard[]) => actions.fetchWalletCards.success({ cards });

/** For `serveApi`: a card gateway that takes every card. */
export const cardGateway = {
  'POST /checkout/cybersource/key': { data: { keyId: 'key' } },
  'POST /flex/v1/tokens': { data: { token: 'token' } },
};
