import { wunderkind } from '@/platform/vendors/wunderkind';
import { logEvent, sendToFirebase, sendToFirebaseAlone } from './eventLog';
import {
  type CategoryPathsByProduct,
  type CategoryPathsNames,
  constructItemVariant,
  describeProduct,
  type TrackedAvailability,
  type TrackedOrderItem,
  transformOrderItemsForTracking,
} from './firebaseItems';

/** The product fields that events use. Only some product types carry prices. */
export interface TrackedProduct {
  id: string;
  productName: string;
  manufacturerName: string;
  category?: string;
  categoryPathsNames?: CategoryPathsNames;
  factoryDirectOrder?: boolean;
  regularPrice?: number;
  salePrice?: number;
  coreCharge?: number;
}

interface ListedProduct {
  productId: string;
  productName: string;
  productBrand: string;
  productCategory?: string;
  categoryPathsNames?: CategoryPathsNames;
  productPrice?: number;
}

/** A list of products, such as "product list page" with the id "search plp". */
interface ProductList {
  listName: string;
  listId: string;
}

const describeList = ({ listName, listId }: ProductList) => ({
  item_list_name: listName.toLowerCase(),
  item_list_id: listId.toLowerCase(),
});

const describeListedProduct = (product: ListedProduct) =>
  describeProduct({
    id: product.productId,
    name: product.productName,
    brand: product.productBrand,
    category: product.productCategory,
    categoryPathsNames: product.categoryPathsNames,
  });

export function trackSelectItem(product: ListedProduct & ProductList): void {
  const { productId, productName, productPrice } = product;
  const list = describeList(product);
  sendToFirebase('select_item', {
    content_type: 'product card',
    ...list,
    items: [{ ...describeListedProduct(product), price: productPrice, ...list }],
  });
  wunderkind.trackSelectSkuEvent(productId, productId);
  logEvent('select_item', { productId, productName, productPrice });
}

export interface ViewedItemList extends ProductList {
  listItems: (ListedProduct & { availability?: TrackedAvailability })[];
}

export function trackViewItemList({ listItems, ...names }: ViewedItemList): void {
  const list = describeList(names);
  const items = listItems.map((item) => ({
    ...describeListedProduct(item),
    item_variant: constructItemVariant(item.availability),
    price: item.productPrice,
    ...list,
  }));
  sendToFirebaseAlone('view_item_list', { ...list, items }, names);
}

interface ViewedItem {
  item: TrackedProduct;
  price: number;
  availability?: TrackedAvailability;
}

export function trackViewItem({ item, price, availability }: ViewedItem): void {
  sendToFirebase('view_item', {
    currency: 'USD',
    value: price,
    items: [
      {
        ...describeProduct({ ...item, name: item.productName, brand: item.manufacturerName }),
        item_variant: constructItemVariant(availability),
        price,
      },
    ],
  });
  wunderkind.trackViewItemEvent(item.id, item.id);
  logEvent('view_item', { productId: item.id, productName: item.productName, productPrice: price });
}

interface Promotion {
  promoCode: string;
  promoName: string;
  creativeName: string;
  creativeSlot: string;
  locationId: string;
  /** The cart's lines; the event lists those that the promotion applies to. */
  orderItems?: TrackedOrderItem[];
}

export function trackSelectPromotion({
  categoryPathsNames,
  ...promotion
}: Promotion & { categoryPathsNames?: CategoryPathsByProduct }): void {
  trackPromotion('select_promotion', promotion, categoryPathsNames);
}

export function trackViewPromotion(promotion: Promotion): void {
  trackPromotion('view_promotion', promotion);
}

function trackPromotion(
  event: string,
  promotion: Promotion,
  categoryPathsNames?: CategoryPathsByProduct,
): void {
  const { promoCode, promoName, creativeName, creativeSlot, locationId, orderItems = [] } = promotion;
  const promoted = orderItems.filter(({ promoCodes }) => promoCodes.some(({ code }) => code === promoCode));
  const parameters = {
    promotion_id: promoCode.toLowerCase(),
    promotion_name: promoName.toLowerCase(),
    creative_name: creativeName.toLowerCase(),
    creative_slot: creativeSlot.toLowerCase(),
    location_id: locationId.toLowerCase(),
    items: transformOrderItemsForTracking(promoted, categoryPathsNames),
  };
  sendToFirebaseAlone(event, parameters, { promoCode, promoName });
}
