import type {
  FreeShippingThreshold,
  PartialOrderItem,
  PartialOrderItemsResponse,
} from '@client/contract/commerce/cart';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { createAction, createReducer, createSelector } from '@reduxjs/toolkit';
import { cleanUserLocalStorage } from './cleanUserLocalStorage';
import { carrying, createAsyncActions } from './createActions';
import { keepEqual } from './keepEqual';
import type { RootState } from './RootState';

type SaveStatus = 'saving' | 'added' | 'failed';

export interface CartState {
  freeShippingThreshold: FreeShippingThreshold | undefined;
  /** The cart's lines, reduced to what other screens need. */
  partialOrderItems: PartialOrderItem[];
  isLoading: boolean;
  /** By product id: what "Add to Cart" or a bundle's button shows of a press, wherever the product is shown. */
  saves: Partial<Record<string, SaveStatus>>;
}

export const actions = {
  setSaveStatus: createAction(
    'SET_SAVE_STATUS',
    carrying<{ productId: string; status: SaveStatus | undefined }>,
  ),
  cleanCartState: createAction('CLEAN_CART_STATE'),
  updateCartState: createAction(
    'UPDATE_CART_STATE',
    carrying<Pick<CartState, 'partialOrderItems' | 'freeShippingThreshold'>>,
  ),
  fetchFreeShippingThreshold: createAsyncActions(
    'FETCH_FREE_SHIPPING_THRESHOLD',
    carrying<void>,
    carrying<FreeShippingThreshold | undefined>,
    'ERROR',
  ),
  getPartialOrderItems: createAsyncActions(
    'GET_PARTIAL_ORDER_ITEMS',
    carrying<void>,
    carrying<PartialOrderItemsResponse>,
  ),
};

const initialState: CartState = {
  freeShippingThreshold: undefined,
  partialOrderItems: [],
  isLoading: false,
  saves: {},
};

/** The threshold is the same for every user. */
const clean = ({ freeShippingThreshold }: CartState) => ({ ...initialState, freeShippingThreshold });

export const cartReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(actions.cleanCartState, clean)
    .addCase(cleanUserLocalStorage, clean)
    .addCase(actions.setSaveStatus, ({ saves }, { payload: { productId, status } }) => {
      saves[productId] = status;
    })
    .addCase(actions.updateCartState, (state, { payload }) => {
      state.freeShippingThreshold = keepEqual(state.freeShippingThreshold, payload.freeShippingThreshold);
      state.partialOrderItems = keepEqual(state.partialOrderItems, payload.partialOrderItems);
    })
    .addCase(actions.fetchFreeShippingThreshold.success, (state, { payload }) => {
      state.freeShippingThreshold = keepEqual(state.freeShippingThreshold, payload);
    })
    .addCase(actions.getPartialOrderItems.request, (state) => {
      state.isLoading = true;
    })
    .addCase(actions.getPartialOrderItems.success, (state, { payload }) => {
      state.partialOrderItems = keepEqual(state.partialOrderItems, payload.partialOrderItems);
      state.isLoading = false;
    })
    .addCase(actions.getPartialOrderItems.failure, (state) => {
      state.isLoading = false;
    });
});

export const getPartialOrderItems = ({ cart }: RootState) => cart.partialOrderItems;
export const getFreeShippingThreshold = ({ cart }: RootState) => cart.freeShippingThreshold;
export const getIsCartLoading = ({ cart }: RootState) => cart.isLoading;
export const getSaveStatus = ({ cart }: RootState, productId: string) => cart.saves[productId];

export const calculateItemsQuantity = (items: readonly { quantity: number }[]) =>
  items.reduce((sum, { quantity }) => sum + quantity, 0);

/** How many of a product these lines hold. */
export const countProduct = (
  items: readonly { productId: string; quantity: number }[],
  productId: string,
): number => calculateItemsQuantity(items.filter((item) => item.productId === productId));

/** The total quantity over all cart lines. */
export const getItemsQuantity = createSelector([getPartialOrderItems], calculateItemsQuantity);

export const getIsCartEmpty = (state: RootState) => getItemsQuantity(state) === 0;

/** The quantities that the cart holds for pickup, by store id and then by product id. */
export const getStoreShippedItemQuantities = createSelector([getPartialOrderItems], (items) => {
  const byStore: Partial<Record<string, Partial<Record<string, number>>>> = {};
  for (const { fulfillment, productId, quantity } of items) {
    if (fulfillment.mode !== FulfillmentMode.StorePickup) continue;
    const { storeId } = fulfillment.options;
    byStore[storeId] = { ...byStore[storeId], [productId]: (byStore[storeId]?.[productId] ?? 0) + quantity };
  }
  return byStore;
});
