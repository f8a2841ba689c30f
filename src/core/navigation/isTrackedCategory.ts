import { EventCategory } from '../analytics/EventCategory';

const trackedCategories: readonly string[] = [
  EventCategory.Home,
  EventCategory.Shop,
  EventCategory.ProductList,
  EventCategory.ProductDetail,
  EventCategory.Account,
  EventCategory.Search,
];

/** Whether the tab bar reports its presses on screens of this analytics category. */
export const isTrackedCategory = (category: string): boolean => trackedCategories.includes(category);
