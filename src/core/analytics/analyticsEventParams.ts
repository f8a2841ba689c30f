const categories: Partial<Record<string, string>> = {
  Home: 'home screen',
  Products: 'product list screen',
  ProductDetails: 'product detail screen',
  CartCheckout: 'cart and checkout screen',
  Account: 'account screen',
  Search: 'search screen',
  CouponsAndDeals: 'coupons & deals screen',
  RebatesAndSweepstakes: 'rebates and sweepstakes screen',
  BatteryRecommenderResults: 'Battery Recommender',
  OilBundleBuilderSelectOilBundle: 'Oil Bundle Builder',
};

/** The analytics category of what happens on a screen; most screens have none. */
export const getEventCategoryByRoute = (routeName: string): string | undefined => categories[routeName];
