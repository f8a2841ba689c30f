import { ordersScreens } from '@/features/orders/screens';
import { createScreenTable } from './createScreenTable';

export const customerSurveyScreens = createScreenTable({
  CustomerSurvey: { component: ordersScreens.CustomerSurvey, screenOptions: { gestureEnabled: false } },
});
