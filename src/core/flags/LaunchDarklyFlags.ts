/** The switches and settings that the flag service holds for the app. */
export const LaunchDarklyFlags = {
  MinVersion: 'configure-app-settings-min-version',
  References: 'configure-app-settings-website-section-references',
  EnableApplePayCart: 'enable-apple-pay-cart',
  EnableApplePayCheckout: 'enable-apple-pay-checkout',
  EnableGooglePay: 'enable-google-pay',
  ConfigurePaymentNetworksForGoogleAndApplePay: 'configure-payment-networks-for-google-and-apple-pay',
  ConfigureInAppReviewTiers: 'configure-in-app-review-user-tiers',
  ConfigureInAppReviewDelay: 'configure-in-app-review-delay',
  EnableOrderCancellation: 'enable-order-cancellation',
  EnableNrLogsRequestLogging: 'enable-nr-logs-request-logging',
  EnableMaintenanceMode: 'enable-maintenance-mode',
  EnableAutomaticMaintenanceMode: 'enable-automatic-maintenance-mode',
  ConfigureAutomaticMaintenanceModeErrorRatioThreshold:
    'configure-automatic-maintenance-mode-error-ratio-threshold',
  ConfigureAutomaticMaintenanceModeMonitoringInterval:
    'configure-automatic-maintenance-mode-monitoring-interval',
  EnableProductRecommendations: 'enable-product-recommendations',
  EnableVisitTheWebsiteMaintenance: 'enable-visit-the-website-maintenance',
  EnableTestStoresSearch: 'enable-stores-test-stores-search',
  EnableReceiveTextNotifications: 'enable-receive-text-notifications',
  EnableFDOShippingPolicy: 'enable-fdo-shipping-policy',
  ConfigureFDOFulfillmentTitle: 'configure-fdo-shipping-policy-fulfillment-title',
  ConfigureFDOFulfillmentSubtitle: 'configure-fdo-shipping-policy-fulfillment-subtitle',
  ConfigureFDOFulfillmentDescription: 'configure-fdo-shipping-policy-fulfillment-description',
  ConfigureFreeShippingDetailsHeader: 'configure-free-shipping-policy-details-header',
  ConfigureFreeShippingDetailsBody: 'configure-free-shipping-policy-details-body',
  ConfigureFreeShippingCartDetails: 'configure-free-shipping-policy-cart-details',
  EnablePushNotificationsPermissions: 'enable-push-notifications-permissions',
  EnableStoredPayments: 'enable-stored-payments',
  EnablePlpCategoryDetails: 'enable-plp-category-details',
  EnableVelmoraAddReceipt: 'enable-velmora-add-receipt',
  EnableVelmoraNotifications: 'enable-velmora-notifications',
  ConfigureHomeVelmoraCarousel: 'configure-home-velmora-carousel',
  ConfigurePDPBundleBannerOilCategories: 'config-pdp-bundle-banner-oil-categories',
  ConfigurePDPBundleBannerBrakeCategories: 'config-pdp-bundle-banner-brake-categories',
  ConfigurePDPBundleBannerBatteryCategories: 'config-pdp-bundle-banner-battery-categories',
  EnableHomeProductRecommendations: 'enable-home-product-recommendations',
  ConfigureSearchMostUsedCategorySuggestions: 'configure-search-most-used-category-suggestions',
  ConfigureHomeAccessories: 'configure-home-accessories',
  ConfigureHomeOffersCarousel: 'configure-home-offers-carousel',
  ConfigureHomeProjectAdvice: 'configure-home-project-advice',
  ConfigureHomePerformanceBrands: 'configure-home-performance-brands',
  ConfigureHomePromoBanner: 'configure-home-promo-banner',
  EnableACESFitment: 'enable-aces-fitment',
  ConfigureAnalyticsFlagNames: 'configure-analytics-flag-names',
  EnableCheckoutCustomerSurvey: 'enable-checkout-customer-survey',
  ConfigureCheckoutCustomerSurveyUrl: 'configure-checkout-customer-survey-url',
  ConfigureContactTrayCustomerSurveyUrl: 'configure-contact-tray-customer-survey-url',
  ConfigureBugReportCustomerSurveyUrl: 'configure-bug-report-customer-survey-url',
  ConfigureDeleteProfileCustomerSurveyUrl: 'configure-delete-profile-customer-survey-url',
  EnableContactMenuCallCustomerSupport: 'enable-contact-menu-call-customer-support',
  EnableContactMenuTextCustomerSupport: 'enable-contact-menu-text-customer-support',
  EnableContactMenuLiveChat: 'enable-contact-menu-live-chat',
  EnableContactMenuCallYourSelectedStore: 'enable-contact-menu-call-your-selected-store',
  EnableContactMenuHelpUsImproveTheApp: 'enable-contact-menu-help-us-improve-the-app',
  EnableContactMenuSubmitARequest: 'enable-contact-menu-submit-a-request',
  EnableContactMenuReportProblem: 'enable-contact-menu-report-problem',
  EnableContactMenuHelpDesk: 'enable-contact-menu-help-desk',
  ConfigureLiveChatOperationHours: 'configure-live-chat-operation-hours',
  EnableReleaseNotes: 'enable-release-notes',
  ConfigureReleaseNotes: 'configure-release-notes',
  ConfigureRebatesCenterUrl: 'configure-rebates-and-sweepstakes-rebate-center-url',
  ConfigureDailyPromotion: 'configure-daily-promotion',
  EnableInAppFontSizeChange: 'enable-in-app-font-size-change',
  ConfigureWriteAProductReviewIncentive: 'configure-write-a-product-review-incentive',
  EnableAskAQuestionAndAnswerButtons: 'enable-ask-a-question-and-answer-buttons',
  ConfigureHomeBundleBuildersCarousel: 'configure-home-bundle-builders-carousel',
  EnableFirebaseEventDataCollection: 'enable-firebase-event-data-collection',
  EnableKochavaEventDataCollection: 'enable-kochava-event-data-collection',
  ConfigureCartAndCheckoutShippingDelays: 'configure-cart-and-checkout-shipping-delays',
  EnableBundlesAndOffersCarouselBelowTopCategories: 'enable-bundles-and-offers-carousel-below-top-categories',
} as const;

/** Default of `MinVersion`: no version of the app is too old. */
export const defaultMinAppVersion = '0.0.0';

type Flags = typeof LaunchDarklyFlags;
export type Flag = Flags[keyof Flags];

type NumberFlag = Flags[
  | 'ConfigureInAppReviewDelay'
  | 'ConfigureAutomaticMaintenanceModeErrorRatioThreshold'
  | 'ConfigureAutomaticMaintenanceModeMonitoringInterval'];

type TextFlag = Flags[
  | 'MinVersion'
  | 'ConfigurePaymentNetworksForGoogleAndApplePay'
  | 'ConfigureInAppReviewTiers'
  | 'ConfigureFDOFulfillmentTitle'
  | 'ConfigureFDOFulfillmentSubtitle'
  | 'ConfigureFDOFulfillmentDescription'
  | 'ConfigureFreeShippingDetailsHeader'
  | 'ConfigureFreeShippingDetailsBody'
  | 'ConfigureFreeShippingCartDetails'
  | 'ConfigureCheckoutCustomerSurveyUrl'
  | 'ConfigureContactTrayCustomerSurveyUrl'
  | 'ConfigureBugReportCustomerSurveyUrl'
  | 'ConfigureDeleteProfileCustomerSurveyUrl'
  | 'ConfigureRebatesCenterUrl'];

type BooleanFlag = Extract<Flag, `enable-${string}`>;

/** The flags whose values have the given type. */
export type FlagOf<Value> = Value extends boolean
  ? BooleanFlag
  : Value extends number
    ? NumberFlag
    : Value extends string
      ? TextFlag
      : Exclude<Flag, BooleanFlag | NumberFlag | TextFlag>;
