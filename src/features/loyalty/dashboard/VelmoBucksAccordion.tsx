import type { VelmoraCombineCouponsConfig, VelmoraProfile } from '@client/contract/customer/loyalty';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { DashboardSection } from '@/core/actions/dashboardSections';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { useWatchedFlag } from '@/core/flags/useWatchedFlag';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { websiteUrl } from '@/core/texts/urlUtils';
import { ScaledText } from '@/ui/base/ScaledText';
import { SectionErrorBoundary } from '@/ui/base/SectionErrorBoundary';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAppActions } from '@/ui/base/useAppActions';
import { Icon } from '@/ui/controls/Icon';
import { Touchable } from '@/ui/controls/Touchable';
import { ContolledCollapsible } from '@/ui/display/ContolledCollapsible';
import { Divider } from '@/ui/display/Divider';
import { ExternalLinkIcon } from '@/ui/icons/rewardIcons';
import { VelmoraOffers } from '../deals/VelmoraOffers';
import { VelmoBucksList, type VelmoBucksListProps } from '../rewards/VelmoBucksList';
import { VelmoBucksTitle } from '../rewards/VelmoBucksTitle';
import { AddReceiptPrompt } from './AddReceiptPrompt';
import { CombineVelmoBucksButton } from './CombineVelmoBucksButton';
import { GasRewards } from './GasRewards';
import type { GasRewardsData } from './GasRewardsService';
import { GasRewardsTitle } from './GasRewardsTitle';
import { trackVelmoraCard } from './trackVelmoraCard';

export type VelmoBucksAccordionProps = VelmoBucksListProps & {
  velmoraProfile: VelmoraProfile;
  gasRewardsData: GasRewardsData | undefined;
  combineCouponsConfig: VelmoraCombineCouponsConfig | undefined;
};

/** The dashboard's scrolling body. */
export function VelmoBucksAccordion({
  velmoraProfile,
  gasRewardsData,
  combineCouponsConfig,
  ...rewards
}: VelmoBucksAccordionProps) {
  const canAddReceipt = useWatchedFlag<boolean>(LaunchDarklyFlags.EnableVelmoraAddReceipt, false);
  const section = useSections();
  return (
    <>
      <Divider />
      <ContolledCollapsible
        {...section('velmo-bucks', 'velmo bucks')}
        titleComponent={<VelmoBucksTitle coupons={rewards.coupons} style={styles.titleRow} />}
      >
        <VelmoBucksList {...rewards} />
      </ContolledCollapsible>
      <Divider />
      {gasRewardsData && (
        <>
          <ContolledCollapsible
            {...section('gas-rewards', 'gas rewards')}
            accessibilityLabel="Gas Rewards with Shell"
            titleComponent={
              <GasRewardsTitle containerStyle={styles.titleRow} textStyle={typography.bodyDemi} />
            }
          >
            <SectionErrorBoundary name="Gas rewards" resetKey={gasRewardsData}>
              <GasRewards gasRewardsData={gasRewardsData} />
            </SectionErrorBoundary>
          </ContolledCollapsible>
          <Divider />
        </>
      )}
      <ContolledCollapsible {...section('offers', 'velmora offers')} title="Velmora Offers">
        <VelmoraOffers />
      </ContolledCollapsible>
      <Divider />
      {canAddReceipt && (
        <>
          <ContolledCollapsible
            {...section('add-receipt', 'add a receipt')}
            title="Add a Missed Receipt"
            headerTextStyle={styles.asWritten}
          >
            <AddReceiptPrompt />
          </ContolledCollapsible>
          <Divider />
        </>
      )}
      {!!combineCouponsConfig?.tiers.length && (
        <CombineVelmoBucksButton
          velmoraProfile={velmoraProfile}
          coupons={rewards.coupons}
          appliedVelmoraPromoCode={rewards.appliedVelmoraPromoCode}
          combineCouponsConfig={combineCouponsConfig}
        />
      )}
      <AboutLink />
      <Divider />
    </>
  );
}

/** Returns a function that makes a section's props. New route params open the section they name and close the rest. */
function useSections() {
  const params = useRouteParams('Velmora');
  const fromRoute = { params, open: params.expandedSection ? [params.expandedSection] : [] };
  const [toggled, setToggled] = useState(fromRoute);
  const { open } = toggled.params === params ? toggled : fromRoute;

  return (key: DashboardSection, eventLabel: string) => ({
    containerStyle: styles.section,
    collapsed: !open.includes(key),
    setCollapsed: (collapsed: boolean) => {
      setToggled({ params, open: collapsed ? open.filter((other) => other !== key) : [...open, key] });
      if (!collapsed) trackVelmoraCard(eventLabel);
    },
  });
}

function AboutLink() {
  const { createAndExecuteAppAction } = useAppActions();
  const open = () => {
    trackVelmoraCard('about velmora');
    createAndExecuteAppAction(`${websiteUrl}/o/velmora-loyalty`);
  };
  return (
    <Touchable accessibilityRole="link" onPress={open} style={[styles.section, styles.about]}>
      <ScaledText style={typography.bodyDemi}>About Velmora</ScaledText>
      <Icon Image={ExternalLinkIcon} imageSize={scale(18)} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  section: { paddingHorizontal: scale(24) },
  titleRow: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  asWritten: { textTransform: 'none' },
  about: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: scale(16),
  },
});
