import type { ReviewSection, ReviewSummary, ReviewTag } from '@client/contract/catalog/review';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { capitalHeading } from './reviewStyles';

/** The sections that summaries carry. All but pros and cons are secondary, also those not listed here. */
enum ReviewSectionId {
  PROS = 'pros',
  CONS = 'cons',
  BEST_USES = 'bestuses',
  CAR_AND_TRUCK = 'carandtruck',
  DESCRIBE_YOURSELF = 'describeyourself',
}

const maxTags = 5;

const findSectionById = (summary: ReviewSummary, id: ReviewSectionId) =>
  summary.sections.find((section) => section.id === id);

const getProsSection = (summary: ReviewSummary): ReviewSection =>
  findSectionById(summary, ReviewSectionId.PROS) ?? { id: ReviewSectionId.PROS, name: 'Pros', tags: [] };

const getConsSection = (summary: ReviewSummary): ReviewSection =>
  findSectionById(summary, ReviewSectionId.CONS) ?? { id: ReviewSectionId.CONS, name: 'Cons', tags: [] };

const getSecondarySections = (summary: ReviewSummary) =>
  summary.sections.filter(({ id }) => id !== ReviewSectionId.PROS && id !== ReviewSectionId.CONS);

const hasTags = ({ tags }: ReviewSection) => tags.length > 0;

/** The tags that reviewers gave. Pros and cons show as a pair or not at all; other sections only with tags. */
export const ProductSummaryTags = memo(function ProductSummaryTags({ summary }: { summary: ReviewSummary }) {
  const prosAndCons = [getProsSection(summary), getConsSection(summary)];
  const sections = [
    ...(prosAndCons.some(hasTags) ? prosAndCons : []),
    ...getSecondarySections(summary).filter(hasTags),
  ];
  if (sections.length === 0) return null;
  return (
    <View style={styles.sections}>
      {sections.map((section) => (
        <ProductReviewTagSection key={section.id} section={section} />
      ))}
    </View>
  );
});

const ProductReviewTagSection = ({ section: { name, tags } }: { section: ReviewSection }) => (
  <View style={styles.section}>
    <ScaledText accessibilityRole="header" style={capitalHeading}>
      {name}
    </ScaledText>
    {tags.length > 0 ? (
      <View style={styles.tags}>
        {tags.slice(0, maxTags).map((tag) => (
          <ProductReviewTag key={tag.label} tag={tag} />
        ))}
      </View>
    ) : (
      <ScaledText style={typography.small}>{`No ${name}`}</ScaledText>
    )}
  </View>
);

const ProductReviewTag = ({ tag: { count, label } }: { tag: ReviewTag }) => (
  <View accessible role="group" accessibilityLabel={`${count} ${label}`} style={styles.tag}>
    <View style={styles.pill}>
      <ScaledText style={typography.captionDemi}>{count}</ScaledText>
    </View>
    <ScaledText style={styles.label}>{label}</ScaledText>
  </View>
);

const styles = StyleSheet.create({
  sections: { gap: scale(16) },
  section: { gap: scale(8) },
  tags: { flexDirection: 'row', flexWrap: 'wrap', columnGap: scale(16), rowGap: scale(8) },
  tag: { flexDirection: 'row', alignItems: 'center', gap: scale(6), maxWidth: '100%' },
  pill: {
    paddingVertical: scale(4),
    paddingHorizontal: scale(8),
    borderRadius: scale(16),
    backgroundColor: palette.lightGray,
  },
  label: { ...typography.small, flexShrink: 1 },
});
