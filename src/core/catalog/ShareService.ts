import type { OrderLookupParams } from '@client/contract/commerce/order';
import { defer, type Observable, switchMap, takeUntil } from 'rxjs';
import { phoneOS } from '@/platform/device/phone';
import { openShareSheet, type ShareRequest, type ShareResult } from '@/platform/system/openShareSheet';
import { APIClient } from '../api/APIClient';
import { reportNewFront, tap$ } from '../navigation/strayTaps';
import type { RefinementPreferences, SearchPreferences } from './searchPreferences';
import { type LinkedProduct, WebsiteUrlBuilder } from './WebsiteUrlBuilder';

const CART_TITLE = 'Orvane Auto Parts Cart';

const productShareText = (kind: 'detail' | 'list', isPlural = false): string =>
  `I've shared a link to the following product ${kind} page${isPlural ? 's' : ''} of Orvane Auto Parts that I think would interest you!`;

const openShare = (request: ShareRequest): Observable<ShareResult> =>
  defer(() => {
    reportNewFront();
    return openShareSheet(request);
  }).pipe(
    // An iPhone never answers if the sheet closes along with what was chosen in it. The next tap shows that it has gone.
    takeUntil(tap$),
  );

/**
 * Lets the user send others a link to the website's page for what they see. Each stream opens the share sheet when
 * subscribed to and emits its outcome; closing the sheet is not a failure.
 */
export const ShareService = {
  shareProductDetails: (product: LinkedProduct, title: string): Observable<ShareResult> =>
    openShare({
      message: `${productShareText('detail')} ${WebsiteUrlBuilder.getProductDetailsUrl(product)}`,
      subject: title,
      title,
    }),

  shareProductSearch: ({
    searchPreferences,
    refinementPreferences,
    searchCaption: title,
  }: {
    searchPreferences: SearchPreferences;
    refinementPreferences: RefinementPreferences;
    searchCaption: string;
  }): Observable<ShareResult> =>
    WebsiteUrlBuilder.getProductListUrl(searchPreferences, refinementPreferences).pipe(
      switchMap((url) => openShare({ message: `${productShareText('list')} ${url}`, subject: title, title })),
    ),

  shareCartProductDetails({ products }: { products: LinkedProduct[] }): Observable<ShareResult> {
    const urls = products.map(WebsiteUrlBuilder.getProductDetailsUrl);
    return openShare({
      message: `${productShareText('detail', urls.length > 1)} ${urls.join(', ')}`,
      subject: CART_TITLE,
      title: CART_TITLE,
    });
  },

  /** The link carries its own key, obtained in exchange for the order's number, e-mail and last name. */
  shareOrderInfo: (order: OrderLookupParams): Observable<ShareResult> =>
    defer(() => APIClient.order.orderLookup(order)).pipe(
      switchMap(({ krypto }) => {
        const url = WebsiteUrlBuilder.getOrderDetailsUrl(krypto);
        const message = `I've shared a link to my purchase from Orvane Auto parts for your reference. ${url}`;
        const subject = `Order No. ${order.orderId}`;
        return openShare({ message, subject, title: phoneOS === 'ios' ? subject : message });
      }),
    ),
};
