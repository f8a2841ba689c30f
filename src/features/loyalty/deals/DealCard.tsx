import type { Deal } from '@client/contract/content/deal';
import { StyleSheet, View } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { typography } from '@/ui/base/typography';
import { CardLayout } from '@/ui/controls/CardLayout';
import { InfoButton } from '@/ui/controls/InfoButton';
import { RemoteImage } from '@/ui/display/RemoteImage';
import { DealCode } from './DealCode';
import { DealLinks } from './DealLinks';
import { getExpiresLabel, getHeading } from './dealTexts';
import { Ribbon } from './Ribbon';
import { RibbonLabelType, useRibbonLabel } from './useRibbonLabel';

export type DealCardProps = {
  deal: Deal;
  /** The details button's label. */
  accessibilityLabel: string;
  /** Opens links that the app has no screen for in the browser, instead of going home. */
  openLinkEvenIfNotSupported?: boolean;
  trackPromotion: (deal: Deal, kind: 'view' | 'select') => void;
};

/** One coupon, offer, rebate or sweepstake. */
export function DealCard({
  deal,
  accessibilityLabel,
  openLinkEvenIfNotSupported = false,
  trackPromotion,
}: DealCardProps) {
  const heading = getHeading(deal);
  const openDetails = () => {
    AnalyticsService.trackGAEvent({
      category: EventCategory.CouponsAndDeals,
      action: 'details',
      label: 'click',
    });
    trackPromotion(deal, 'view');
    NavigationService.navigate(Routes.CouponsAndDealsDetails({ deal }));
  };
  return (
    <CardLayout containerStyle={styles.card}>
      {!!heading && <ScaledText style={styles.heading}>{heading}</ScaledText>}
      {!!deal.imageUrl && <RemoteImage uri={deal.imageUrl} style={styles.image} />}
      <DealRibbon deal={deal} />
      <ScaledText accessibilityRole="header" style={styles.title}>
        {deal.title}
      </ScaledText>
      <ScaledText style={styles.expiry}>{getExpiresLabel(deal)}</ScaledText>
      {!!deal.text && <ScaledText style={typography.caption}>{deal.text}</ScaledText>}
      {deal.details.length > 0 && (
        <View style={styles.details}>
          <ScaledText style={typography.captionDemi}>Details</ScaledText>
          <InfoButton
            size={12}
            accessibilityLabel={accessibilityLabel}
            accessibilityHint={deal.title}
            onPress={openDetails}
          />
        </View>
      )}
      {deal.type === 'coupon' && (
        <DealCode code={deal.code} trackSelectPromotion={() => trackPromotion(deal, 'select')} />
      )}
      {deal.links && (
        <DealLinks
          links={deal.links}
          dealTitle={deal.title}
          openLinkEvenIfNotSupported={openLinkEvenIfNotSupported}
        />
      )}
    </CardLayout>
  );
}

/** A component of its own, so that a countdown does not render the whole card every second. */
function DealRibbon({ deal }: { deal: Deal }) {
  const label = useRibbonLabel(deal);
  if (!label) return null;
  return (
    <Ribbon
      label={label.text}
      style={styles.ribbon}
      textStyle={label.type === RibbonLabelType.Dynamic && styles.countdown}
    />
  );
}

const styles = StyleSheet.create({
  card: { gap: scale(8), marginTop: 0, marginHorizontal: 0, padding: scale(8) },
  heading: { ...typography.headline, fontSize: scaleFont(28), lineHeight: scale(36), textAlign: 'center' },
  image: { alignSelf: 'center', width: scale(216), height: scale(216) },
  ribbon: { marginLeft: -scale(12) },
  countdown: { minWidth: scale(190) },
  title: { ...typography.bodyDemi, textTransform: 'uppercase' },
  expiry: { ...typography.caption, color: palette.mediumVoid },
  details: { flexDirection: 'row', alignItems: 'center', gap: scale(4), paddingVertical: scale(2) },
});
