import type { PartialReview, ReviewSummary } from '@client/contract/catalog/review';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Divider } from '@/ui/display/Divider';
import { Rating } from '@/ui/display/Rating';
import { Stars } from '@/ui/display/Stars';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { ProductRatingHistogram } from './ProductRatingHistogram';
import { ProductReviewMedia } from './ProductReviewMedia';
import { ProductSummaryTags } from './ProductSummaryTags';
import { capitalHeading, starSize } from './reviewStyles';

interface Props {
  isLoading: boolean;
  summary?: ReviewSummary;
  showTags?: boolean;
  showRating?: boolean;
  showTopReviews?: boolean;
}

const minRecommendationPercent = 50;

// Rounded first, or binary noise would count: 0.55 * 100 is 55.00000000000001.
const toWholePercent = (share: number) => Math.ceil(Number((share * 100).toFixed(8)));

/** What all reviews of a product add up to. */
export const ProductReviewSummary = memo(function ProductReviewSummary({
  isLoading,
  summary,
  showTags = false,
  showRating = false,
  showTopReviews = false,
}: Props) {
  if (isLoading) return <LoadingIndicator visible style={styles.spinner} />;
  if (!summary || summary.reviewsCount < 1) return null;

  const { averageRating, reviewsCount, ratingHistogram, media, topPositiveReview, topNegativeReview } =
    summary;
  const percent = toWholePercent(summary.recommendationScore);
  const hasMedia = media.length > 0;
  return (
    <View style={styles.summary}>
      {showRating && (
        <View style={styles.average}>
          <ScaledText style={typography.subtitle}>{`${averageRating} out of 5`}</ScaledText>
          <Rating rating={averageRating} reviewsCount={reviewsCount} starSize={starSize} />
        </View>
      )}
      {ratingHistogram && <ProductRatingHistogram ratings={ratingHistogram} />}
      {hasMedia && (
        <>
          <Divider />
          <ScaledText accessibilityRole="header" style={styles.mediaHeading}>
            Images & Videos
          </ScaledText>
          <View style={styles.media}>
            <ProductReviewMedia media={media} />
          </View>
          <Divider />
        </>
      )}
      {showTags && <ProductSummaryTags summary={summary} />}
      {percent >= minRecommendationPercent && (
        <>
          {/* Right below the media, their closing divider serves both. */}
          {(showTags || !hasMedia) && <Divider />}
          {/* Two texts: as one that wraps, its second line would be as high as the percentage. */}
          <View accessible style={styles.recommendation}>
            <ScaledText style={styles.percent}>{`${percent}%`}</ScaledText>
            <ScaledText style={styles.friend}>would recommend this to a friend</ScaledText>
          </View>
          <Divider />
        </>
      )}
      {showTopReviews && topPositiveReview && (
        <PartialProductReviewCard label="Most liked positive review" review={topPositiveReview} />
      )}
      {showTopReviews && topNegativeReview && (
        <PartialProductReviewCard label="Most liked negative review" review={topNegativeReview} />
      )}
    </View>
  );
});

const PartialProductReviewCard = ({ label, review }: { label: string; review: PartialReview }) => (
  <View accessible style={styles.card}>
    <ScaledText style={capitalHeading}>{label}</ScaledText>
    <Stars accessible={false} rating={review.rating} starSize={starSize} />
    <ScaledText style={typography.bodyDemi}>{review.title}</ScaledText>
    <ScaledText style={typography.small}>{review.body}</ScaledText>
  </View>
);

const styles = StyleSheet.create({
  spinner: { ...ownSize, marginVertical: scale(16) },
  summary: { gap: scale(16), marginBottom: scale(16) },
  average: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between' },
  mediaHeading: { ...typography.bodyBold, textAlign: 'center' },
  media: { alignSelf: 'center', maxWidth: '100%' },
  recommendation: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'center',
    columnGap: scale(4),
  },
  friend: { ...typography.small, flexShrink: 1, textAlign: 'center' },
  percent: { ...typography.headline, fontWeight: FontWeight.Demi },
  card: { gap: scale(4), padding: scale(16), borderRadius: scale(4), backgroundColor: palette.lightGray },
});
