import type { ComponentType } from 'react';
import type { RouteName } from '@/core/navigation/Routes';
import { ScreenComponentWithTabBar } from '../tabBar/ScreenComponentWithTabBar';
import { screensWithVisibleTabBar } from '../tabBar/screensWithVisibleTabBar';
import { accountScreens } from './accountScreens';
import { batteryRecommenderScreens } from './batteryRecommenderScreens';
import { checkoutScreens } from './checkoutScreens';
import { coreScreens } from './coreScreens';
import type { ScreenEntry, ScreenTable } from './createScreenTable';
import { customerSurveyScreens } from './customerSurveyScreens';
import { identityScreens } from './identityScreens';
import { oilBundleBuilderScreens } from './oilBundleBuilderScreens';
import { productCategoryScreens } from './productCategoryScreens';
import { productScreens } from './productScreens';
import { vehicleScreens } from './vehicleScreens';
import { velmoraScreens } from './velmoraScreens';

// The type covers every route, so a route without a screen fails to compile.
const allScreens: ScreenTable<RouteName> = {
  ...velmoraScreens,
  ...identityScreens,
  ...vehicleScreens,
  ...accountScreens,
  ...checkoutScreens,
  ...coreScreens,
  ...productScreens,
  ...oilBundleBuilderScreens,
  ...batteryRecommenderScreens,
  ...productCategoryScreens,
  ...customerSurveyScreens,
};

const attachTabBarToRouteComponentIfNeeded = (Component: ComponentType, screenName: RouteName) =>
  screensWithVisibleTabBar.includes(screenName)
    ? () => <ScreenComponentWithTabBar Component={Component} screenName={screenName} />
    : Component;

/** All screens of the app, as the root navigator shows them. */
export const rootScreens = Object.values(allScreens).map((entry) => ({
  ...entry,
  component: attachTabBarToRouteComponentIfNeeded(entry.component, entry.name),
})) as ScreenEntry[];
