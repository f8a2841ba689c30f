const trackedCategories = [
  'home screen',
  'shop screen',
  'product list screen',
  'product detail screen',
  'account screen',
  'search screen',
];

/** Whether the tab bar reports its presses on screens of this analytics category. */
export const isTrackedCategory = (category: string): boolean => trackedCategories.includes(category);
