/*
 * Gathers the state of one shopper from the parts that the neighbouring modules define. The ids
 * are fixed, while the rest can be reassigned, so a guest can gain an `account` and keep the same
 * cart and garage.
 */
import type { SavedForLaterItem } from '@client/contract/commerce/savedForLater';
import type { Account } from './account';
import { type AddressBook, createAddressBook } from './addressBook';
import { type CartState, createCart } from './cart';
import { createGarage, type GarageState } from './garage';
import { createOrders, type OrdersState } from './orders';
import { createWallet, type WalletState } from './wallet';

/** A guest, or a registered user if there is an account. */
export interface User {
  readonly userId: string;
  readonly personalizationId: string;
  /** Absent for a guest. */
  account?: Account;
  shouldReceivePushNotifications: boolean;
  /**
   * Left out by `createUser`, so a new user has none.
   */
  defaultStoreId?: string;
  garage: GarageState;
  addressBook: AddressBook;
  cart: CartState;
  /** Newest first. */
  savedForLater: SavedForLaterItem[];
  wallet: WalletState;
  orders: OrdersState;
}

/**
 * Starts as a guest and calls each factory anew; the id "u1" gives the personalization id "u1-p".
 */
export const createUser = (userId: string): User => ({
  userId,
  personalizationId: `${userId}-p`,
  shouldReceivePushNotifications: true,
  garage: createGarage(),
  addressBook: createAddressBook(),
  cart: createCart(),
  savedForLater: [],
  wallet: createWallet(),
  orders: createOrders(),
});
