/*
 * Generates a product's reviews from its star counts and condenses them into a summary. Each
 * review gets a name made of the product id and a number, and its text, id, votes and flags are
 * derived from that name, so the current time affects nothing but the dates. The summary generates
 * the same list again and combines it with the totals from ratingOf.
 */
import type {
  ProductReview,
  RatingHistogram,
  ReviewMedia,
  ReviewSection,
  ReviewSummary,
} from '@client/contract/catalog/review';
import { isInstalled, type SeedProduct } from '../products';
import { pick, vary } from '../vary';
import { pictureUrl, ratingOf } from './productRecord';
import { complaints, otherReviewTexts, partReviewTexts, praise, uses } from './reviewTexts';

const day = 24 * 60 * 60 * 1000;

/** Returns all reviews of a product, newest first. The newest is from yesterday. */
export function reviewsOf(product: SeedProduct, now: number): ProductReview[] {
  // Midnight UTC at the start of the previous day: 10.6 days since the epoch give floor(9.6) = 9.
  const yesterday = Math.floor(now / day - 1) * day;
  const texts = isInstalled(product) ? partReviewTexts : otherReviewTexts;
  // Makes a plural singular: 'Batteries' becomes 'battery' and 'Brake Pads' becomes 'brake pad'.
  // The "ies" rule must run first, or 'batterie' would remain.
  const part = product.partType.toLowerCase().replace(/ies$/, 'y').replace(/s$/, '');
  // One entry per review: stars of [0, 0, 1, 0, 2] become [3, 5, 5].
  const ratings = product.stars.flatMap((count, index) => Array<number>(count).fill(index + 1));
  // Names are given before sorting, so they stay with their rating. The sort mixes the ratings,
  // and the new position then sets the date.
  return ratings
    .map((rating, index) => ({ rating, name: `${product.id} review ${index}` }))
    .sort((one, other) => vary(one.name, 1e9) - vary(other.name, 1e9))
    .map(({ rating, name }, index) => {
      const [title, body] = pick(name, texts[rating] ?? []);
      const id = String(100_000_000 + vary(name, 900_000_000));
      return {
        id,
        rating,
        title,
        body: body.replace('{part}', part),
        media: vary(`${name} pictures`, 12) === 0 ? picturesOf(product, { id, title, rating }) : [],
        isVerifiedBuyer: vary(`${name} buyer`, 4) > 0,
        isStaffReviewer: vary(`${name} staff`, 40) === 0,
        createTime: new Date(yesterday - index * 2.3 * day).toISOString(),
        likes: vary(`${name} likes`, 15),
        dislikes: vary(`${name} dislikes`, 4),
        bottomLine: rating > 2 ? 'Yes' : 'No',
      };
    });
}

/** Reviewers photograph what they bought, so their pictures are the product's own. */
const picturesOf = (
  product: SeedProduct,
  { id, title, rating }: Pick<ProductReview, 'id' | 'title' | 'rating'>,
): ReviewMedia[] =>
  Array.from({ length: 1 + vary(id, product.pictureCount) }, (_, index) => {
    // Picture numbers start at 1 and end at the product's pictureCount at most.
    const uri = pictureUrl(product, index + 1);
    return {
      id: `${id}${index}`,
      type: 'image',
      uri,
      helpfulVotes: vary(`${id} helped`, 9),
      notHelpfulVotes: 0,
      headline: title,
      rating,
      thumbnails: { small: uri, medium: uri, large: uri },
    };
  });

export function summarizeReviews(product: SeedProduct, now: number): ReviewSummary {
  const { reviewsCount, reviewAverageScore } = ratingOf(product);
  const reviews = reviewsOf(product, now);
  const mostLiked = (isWanted: (rating: number) => boolean) => {
    // filter returns a copy, so sorting leaves the order of the reviews alone. Among equal likes
    // the newest wins.
    const [best] = reviews
      .filter(({ rating }) => isWanted(rating))
      .sort((one, other) => other.likes - one.likes);
    return best && { rating: best.rating, title: best.title, body: best.body };
  };
  // The checks of reviewsCount avoid 0 / 0, which would be NaN. The recommendation score is a
  // fraction from 0 to 1, the histogram's percentages go up to 100.
  return {
    productId: product.id,
    reviewsCount,
    averageRating: reviewAverageScore,
    recommendationScore: reviewsCount && reviews.filter(({ rating }) => rating > 2).length / reviewsCount,
    sections: reviewsCount
      ? [
          tagsOf(product, { id: 'pros', name: 'Pros' }, praise),
          tagsOf(product, { id: 'cons', name: 'Cons' }, reviewsCount > 20 ? complaints : []),
          tagsOf(product, { id: 'bestuses', name: 'Best Uses' }, uses),
        ]
      : [],
    ratingHistogram: Object.fromEntries(
      product.stars.map((count, index) => [
        index + 1,
        { count, percentage: reviewsCount && (100 * count) / reviewsCount },
      ]),
    ) as unknown as RatingHistogram,
    topPositiveReview: mostLiked((rating) => rating > 3),
    topNegativeReview: mostLiked((rating) => rating < 3),
    media: reviews.flatMap(({ media }) => media),
  };
}

/** The reviewers' tags, the most frequent first. */
const tagsOf = (
  product: SeedProduct,
  section: Pick<ReviewSection, 'id' | 'name'>,
  labels: string[],
): ReviewSection => {
  const { reviewsCount } = ratingOf(product);
  // The size is one more than the number of reviews, so that a tag can be counted in all of them
  // but never in more.
  const tags = labels.map((label) => ({ label, count: vary(`${product.id} ${label}`, 1 + reviewsCount) }));
  return {
    ...section,
    tags: tags.filter(({ count }) => count > 0).sort((one, other) => other.count - one.count),
  };
};
