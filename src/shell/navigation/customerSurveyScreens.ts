import { ordersScreens } from '@/features/orders/screens';
import { createScreenTable } from './createScreenTable';

export const customerSurveyScreens = createScreenTable({
  CustomerSurvey: {
    component: ordersScreens.CustomerSurvey,
    keepOnReturn: true,
    screenOptions: { gestureEnabled: false },
  },
});
