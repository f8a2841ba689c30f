import { buildConfig } from '@/platform/runtime/buildConfig';

export const promotionsTermsPath = '/o/terms-purchase';

const helpDesk = buildConfig('HELP_DESK_URL') ?? '';
const safetyData = buildConfig('SAFETY_DATA_URL') ?? '';

/** The built-in website settings, used until the server and the flags provide theirs. */
export const AppConfigService = {
  defaultSource: `https://${buildConfig('ASSOCIATED_ORV_WEBSITE_DOMAIN') ?? ''}`,

  /** Links by key. The action is a website path or a full URL. */
  defaultReferences: {
    mobile_service_terms: { action: '/o/terms-mobile', title: 'Mobile Terms and Conditions' },
    return_policy: { action: '/o/returns', title: 'Return Policy' },
    help: { action: '/o/help', title: 'Help' },
    recalls: { action: '/o/recalls', title: 'Recall Information' },
    submit_request: { action: `${helpDesk}/s/submit-request`, title: 'Submit a Request' },
    privacy_policy: { action: '/o/privacy-notice', title: 'Privacy Notice' },
    password_reset: { action: '/web/UserRegistrationForm', title: 'Password Reset' },
    pricing_policy: { action: '/o/pricingpolicy', title: 'Pricing Policy' },
    free_loaner_tools: { action: '/o/loaner-tools', title: 'Free Loaner Tools' },
    accessibility: { action: '/o/accessibility_statement', title: 'Accessibility Statement' },
    general_terms: { action: '/o/termscond', title: 'Terms and Conditions' },
    in_store_pickup: { action: '/o/instorepickup', title: 'In-Store Pickup' },
    velmora_terms: { action: '/o/velmora-loyalty#terms', title: 'Velmora Terms and Conditions' },
    coupons_and_deals: { action: '/o/orvane-auto-parts-coupons-and-deals', title: 'Coupons and Deals' },
    msds: { action: `${safetyData}/`, title: 'Material Safety Data Sheets' },
    faq: { action: `${helpDesk}/s/category/0TOf4000000Hcg4GAC/frequently-asked-questions`, title: 'FAQs' },
    help_desk: { action: `${helpDesk}/s/`, title: 'Help Desk' },
    promotions_terms: { action: promotionsTermsPath, title: 'Coupons and Promotions Restrictions' },
    sales_tax_policy: { action: '/o/salestax', title: 'Sales Tax Policy' },
    payment_methods: { action: '/o/paymentmethods', title: 'Payment Methods' },
    warranties: { action: '/o/warranties', title: 'Warranties' },
    contact_us: { action: '/o/contact-us', title: 'Contact Us' },
    shipping_info: { action: '/o/shippinginfo', title: 'Shipping Info' },
    velmora_bonus_points: { action: '/o/velmora/bonus-points/', title: 'Velmora Bonus Points' },
  },
};
