import { useMemo } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { promotionsTermsPath } from '@/core/config/AppConfigService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { Link } from '@/ui/base/Link';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { TextButton } from '@/ui/controls/TextButton';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { type DealDetailGroup, generateDealDetailGroups } from './generateDealDetailGroups';

function openTerms() {
  AnalyticsService.trackGAEvent({
    category: EventCategory.CouponsAndDeals,
    action: 'details',
    label: 'detailed terms and conditions',
  });
  NavigationService.navigate(Routes.PurchaseTerms());
}

/** The small print of one deal. */
export function CouponsAndDealsDetails() {
  const { deal } = useRouteParams('CouponsAndDealsDetails');
  const groups = useMemo(() => generateDealDetailGroups(deal), [deal]);
  return (
    <ScreenLayout header={<CustomHeader title="Details" centerTitle />}>
      <FlatList
        data={groups}
        renderItem={({ item }) => <DetailsGroup {...item} />}
        contentContainerStyle={styles.list}
        ListFooterComponent={
          <TextButton onPress={openTerms} style={styles.terms} textStyle={styles.termsText}>
            Detailed Terms and Conditions
          </TextButton>
        }
      />
    </ScreenLayout>
  );
}

function DetailsGroup({ headingText, items }: DealDetailGroup) {
  return (
    <>
      {!!headingText && (
        <ScaledText accessibilityRole="header" style={styles.heading}>
          {headingText}
        </ScaledText>
      )}
      {items.length > 0 && (
        <ScaledText style={styles.text}>
          {items.map((item, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: items have no ids and never change places
            <GroupItem key={index} item={item} />
          ))}
        </ScaledText>
      )}
    </>
  );
}

function GroupItem({ item }: { item: DealDetailGroup['items'][number] }) {
  const text = item.text.trim();
  if (item.type === 'text') return `${text} `;
  // The footer already leads to these terms.
  if (item.url.includes(promotionsTermsPath)) return null;
  return (
    <ScaledText>
      <Link href={item.url} underlined style={typography.smallDemi}>
        {text}
      </Link>{' '}
    </ScaledText>
  );
}

const styles = StyleSheet.create({
  list: { padding: scale(16), paddingTop: scale(8) },
  heading: { ...typography.bodyDemi, marginVertical: scale(8) },
  text: { ...typography.small, color: palette.mediumVoid },
  terms: { alignSelf: 'flex-start', paddingVertical: scale(12) },
  termsText: { ...typography.small, color: palette.lightBlue, textDecorationLine: 'underline' },
});
