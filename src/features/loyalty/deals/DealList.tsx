import type { Deal } from '@client/contract/content/deal';
import type { ReactElement } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { ownSize } from '@/ui/base/ownSize';
import { ScaledText } from '@/ui/base/ScaledText';
import { SectionErrorBoundary } from '@/ui/base/SectionErrorBoundary';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Loading } from '@/ui/screen/Loading';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { DealCard, type DealCardProps } from './DealCard';

interface Props extends Pick<DealCardProps, 'accessibilityLabel' | 'openLinkEvenIfNotSupported'> {
  deals: Deal[];
  isLoading: boolean;
  /** What the list's promotion events are reported under. */
  creativeName: string;
  locationId: string;
  header?: ReactElement;
  footer?: ReactElement;
  /** Replaces the list, header and footer included, when there are no deals. A text is shown as a paragraph. */
  empty: string | ReactElement;
  /** The list is part of a screen that scrolls by itself. */
  isEmbedded?: boolean;
}

/** A page of deals as cards. */
export function DealList({
  deals,
  isLoading,
  creativeName,
  locationId,
  header,
  footer,
  empty,
  isEmbedded = false,
  ...card
}: Props) {
  const trackPromotion: DealCardProps['trackPromotion'] = (deal, kind) => {
    if (deal.type !== 'coupon') return;
    const promotion = {
      promoCode: deal.code,
      promoName: deal.title,
      creativeName,
      creativeSlot: 'deals & offers',
      locationId,
    };
    if (kind === 'select') AnalyticsService.trackSelectPromotion(promotion);
    else AnalyticsService.trackViewPromotion(promotion);
  };
  const renderCard = (deal: Deal) => (
    <SectionErrorBoundary key={deal.id} name={`Deal ${deal.id}`} resetKey={deal}>
      <DealCard {...card} deal={deal} trackPromotion={trackPromotion} />
    </SectionErrorBoundary>
  );
  const renderContent = () => {
    if (deals.length === 0)
      return typeof empty === 'string' ? <ScaledText style={styles.empty}>{empty}</ScaledText> : empty;
    if (isEmbedded)
      return (
        <View style={[styles.list, styles.embedded]}>
          {header}
          {deals.map(renderCard)}
          {footer}
        </View>
      );
    return (
      <FlatList
        data={deals}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => renderCard(item)}
        ListHeaderComponent={header}
        ListFooterComponent={footer}
        contentContainerStyle={styles.list}
      />
    );
  };
  // The rest of that screen can be used meanwhile.
  if (isEmbedded && isLoading) return <LoadingIndicator visible style={styles.spinner} />;
  return <Loading isLoading={isLoading}>{renderContent()}</Loading>;
}

const styles = StyleSheet.create({
  spinner: { ...ownSize, padding: scale(16) },
  list: { gap: scale(16), padding: scale(16) },
  // The host has side margins of its own; this only leaves room for the ribbons and shadows.
  embedded: { paddingHorizontal: scale(8) },
  empty: { ...typography.small, padding: scale(16), textAlign: 'center' },
});
