import { recordCalls } from './recordCalls';

interface PurchaseOrder {
  orderId: string;
  coupons: string[];
  invoice: { amount: number; shipping: number; currency: 'USD'; totalDiscount: number; tax: number };
  customer: { email: string; phone: string };
  products: { skuId: string; productId: string; price: number; quantity: number }[];
  goal: 'purchase';
  paymentMethod: string | undefined;
}

type ScreenType = 'HOME' | 'SEARCH' | 'CATEGORY' | 'PRODUCT' | 'GALLERY' | 'CART' | 'CHECKOUT';

/** The marketing service that messages shoppers about what they have viewed. */
export const wunderkind = recordCalls('Wunderkind', {
  start(_websiteId: number, _isTest: boolean) {},
  setAdvertisingTrackingAllowed(_isAllowed: boolean) {},
  setLocationTrackingEnabled(_isEnabled: boolean) {},
  trackLoggedInEvent(_email: string, _method: 'email') {},
  /** For a user who was signed in when the app started. */
  trackExistingUser(_email: string) {},
  /** `url` is the matching page on the website. */
  trackScreenViewEvent(_url: string, _type: ScreenType) {},
  trackViewCategoryEvent(_productIds: string[], _url: string, _categoryName: string) {},
  trackViewSearchEvent(_productIds: string[], _url: string, _term: string) {},
  trackSelectSkuEvent(_itemId: string, _skuId: string) {},
  trackViewItemEvent(_itemId: string, _skuId: string) {},
  trackAddToCartEvent(_productId: string) {},
  trackEmptyCartEvent() {},
  trackPurchaseEvent(_order: PurchaseOrder) {},
});
