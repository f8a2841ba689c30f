export { OrderConfirmationContainer } from './confirmation/OrderConfirmationContainer';
export { OrderDetails } from './details/OrderDetails';
export { LastNameLocation, OrderNumberLocation } from './history/lookupHelp';
export { OrderLookup } from './history/OrderLookup';
export { UserOrders } from './history/UserOrders';
export { CustomerSurveyContainer } from './survey/CustomerSurveyContainer';
