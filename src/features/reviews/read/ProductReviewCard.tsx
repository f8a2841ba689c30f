import type { ProductReview } from '@client/contract/catalog/review';
import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';
import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Stars } from '@/ui/display/Stars';
import { SpacedDivider } from '../common/SpacedDivider';
import { ProductReviewMedia, useOpenGallery } from './ProductReviewMedia';
import { starSize } from './reviewStyles';
import { Voting } from './Voting';

dayjs.extend(relativeTime);

const mediaActions = [{ name: 'openGallery', label: 'Images & Videos' }];

function getAuthor(isStaffReviewer: boolean, isVerifiedBuyer: boolean) {
  if (isStaffReviewer) return 'Staff Reviewer - ';
  return isVerifiedBuyer ? 'Verified Buyer - ' : '';
}

/** One review of a list. Screen readers read it as a whole, and reach its pictures through an action. */
export const ProductReviewCard = memo(function ProductReviewCard({
  review,
  isLast = false,
}: {
  review: ProductReview;
  isLast?: boolean;
}) {
  const { rating, title } = review;
  const media = useMemo(
    () => review.media.map((item) => ({ ...item, rating, headline: title })),
    [review.media, rating, title],
  );
  const openGallery = useOpenGallery(media);
  const author = getAuthor(review.isStaffReviewer, review.isVerifiedBuyer);
  return (
    <View>
      <View
        accessible
        accessibilityActions={media.length > 0 ? mediaActions : undefined}
        onAccessibilityAction={() => openGallery(0)}
        style={styles.card}
      >
        <Stars accessible={false} rating={rating} starSize={starSize} containerStyle={styles.stars} />
        <ScaledText style={typography.bodyDemi}>{title}</ScaledText>
        <ScaledText style={styles.submission}>
          {`${author}Submitted ${dayjs(review.createTime).fromNow()}`}
        </ScaledText>
        <ScaledText style={typography.small}>{review.body}</ScaledText>
        <ProductReviewMedia media={media} />
        <Voting likes={review.likes} dislikes={review.dislikes} disableLikeButton disableDislikeButton />
      </View>
      {!isLast && <SpacedDivider />}
    </View>
  );
});

const styles = StyleSheet.create({
  card: { gap: scale(8) },
  stars: { height: starSize },
  submission: { ...typography.caption, fontStyle: 'italic', color: palette.mediumVoid },
});
