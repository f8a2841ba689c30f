// Examples for the API document.

const media = [
  {
    id: '48210377',
    type: 'image',
    uri: 'https://images.example.com/reviews/48210377.jpg',
    helpfulVotes: 4,
    notHelpfulVotes: 0,
    headline: 'Quiet and easy to fit',
    rating: 5,
    thumbnails: { small: 'https://images.example.com/reviews/48210377-small.jpg' },
  },
];

/**
 * Used whole as the top positive review and spread into the full review below, so an edit shows in
 * both examples. The media headline repeats this title by hand.
 */
const review = {
  rating: 5,
  title: 'Quiet and easy to fit',
  body: 'On in an hour with hand tools. No squeal after 2,000 miles.',
};

/**
 * The figures agree with each other: the five counts add up to 1088, 695 of 1088 gives 63.88
 * percent, and the weighted sum 4722 / 1088 gives the average 4.34. Change them together.
 */
export const reviewSummaryExample = {
  productId: '15790015',
  reviewsCount: 1088,
  averageRating: 4.34,
  recommendationScore: 0.91,
  sections: [
    { id: 'pros', name: 'Pros', tags: [{ label: 'Easy to install', count: 412 }] },
    { id: 'cons', name: 'Cons', tags: [{ label: 'Dusty', count: 23 }] },
  ],
  ratingHistogram: {
    '1': { count: 29, percentage: 2.6654411764705883 },
    '2': { count: 64, percentage: 5.88235294117647 },
    '3': { count: 110, percentage: 10.11029411764706 },
    '4': { count: 190, percentage: 17.463235294117645 },
    '5': { count: 695, percentage: 63.87867647058824 },
  },
  topPositiveReview: review,
  topNegativeReview: {
    rating: 1,
    title: 'Wrong hardware',
    body: 'The clips in the box were for another car.',
  },
  media,
};

/**
 * 1088 results at 10 a page make 108.8, rounded up to 109 pages. helpfulScore is left out, as the
 * schema allows.
 */
export const reviewsResponseExample = {
  productId: '15790015',
  reviews: [
    {
      ...review,
      id: '301774512',
      media,
      isVerifiedBuyer: true,
      isStaffReviewer: false,
      createTime: '2013-07-23T09:00:00.000Z',
      likes: 12,
      dislikes: 1,
      bottomLine: 'Yes',
    },
  ],
  paging: { totalResults: 1088, totalPages: 109, pageSize: 10, currentPage: 1 },
};
