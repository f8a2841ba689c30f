import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { ReferenceKey } from '@/core/config/ReferenceKey';
import { Routes } from '@/core/navigation/Routes';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { identityStyles } from '../signIn/identityStyles';
import { MenuListItem } from './MenuListItem';
import { ReferenceRow, RouteRow } from './menuRows';

const tracking = (label: string) => () =>
  AnalyticsService.trackGAEvent({ category: EventCategory.Account, action: 'settings', label });

/** The menu of policies and terms, with the app's version. */
export function Info() {
  return (
    <ScreenLayout
      withScrollView
      header={<CustomHeader title="Info" centerTitle />}
      style={{ container: identityStyles.page }}
    >
      <ReferenceRow
        label="Privacy Policy"
        reference={ReferenceKey.PRIVACY_POLICY}
        beforeOpen={tracking('privacy')}
      />
      <ReferenceRow
        label="Terms of Service"
        reference={ReferenceKey.TERMS_GENERAL}
        beforeOpen={tracking('terms of service')}
      />
      <ReferenceRow label="Accessibility Statement" reference={ReferenceKey.ACCESSIBILITY} />
      <ReferenceRow label="Recall Information" reference={ReferenceKey.RECALL_INFORMATION} />
      <ReferenceRow label="Return Policy" reference={ReferenceKey.RETURN_POLICY} />
      <ReferenceRow label="Sales Tax Policy" reference={ReferenceKey.SALES_TAX_POLICY} />
      <ReferenceRow label="Shipping Information" reference={ReferenceKey.SHIPPING_INFO} />
      <ReferenceRow label="Pricing Policy" reference={ReferenceKey.PRICING_POLICY} />
      <RouteRow label="Promotions Terms" to={Routes.PurchaseTerms()} />
      <ReferenceRow label="Material Safety Data Sheets" reference={ReferenceKey.MATERIAL_SAFETY} />
      <MenuListItem label="About" text={`Version: ${buildConfig('VERSION')}`} />
    </ScreenLayout>
  );
}
