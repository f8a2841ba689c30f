import type { Question } from '@client/contract/catalog/question';
import { AnswerType } from '@client/contract/catalog/questionEnums';
import type { ProductReview, ReviewMedia, ReviewSummary } from '@client/contract/catalog/review';
import type { ScriptedRequest } from '@client/core/http/scriptedTransport';

export const fakeMedia = (id: string, changes: Partial<ReviewMedia> = {}): ReviewMedia => ({
  id,
  type: 'image',
  uri: `https://media.example/${id}`,
  thumbnails: {},
  helpfulVotes: 0,
  notHelpfulVotes: 0,
  ...changes,
});

export const fakeSummary = (changes: Partial<ReviewSummary> = {}): ReviewSummary => ({
  productId: '1',
  reviewsCount: 25,
  averageRating: 4.34,
  recommendationScore: 0.9,
  sections: [],
  media: [],
  ...changes,
});

export const fakeReview = (title: string, changes: Partial<ProductReview> = {}): ProductReview => ({
  id: title,
  title,
  body: 'It works.',
  rating: 4,
  media: [],
  isVerifiedBuyer: false,
  isStaffReviewer: false,
  createTime: new Date(Date.now() - 3 * 86_400_000).toISOString(),
  likes: 7,
  dislikes: 0,
  ...changes,
});

export const fakeQuestion = (text: string, answers: string[] = []): Question => ({
  id: text,
  text,
  author: 'Walt',
  answers: answers.map((answer, id) => ({
    id,
    text: answer,
    author: 'Ruth',
    answerType: AnswerType.PRODUCT_OWNER,
    likes: 1,
    dislikes: 0,
  })),
});

/** Responds with the requested page of a list of `total` items. */
export const servePages =
  (
    name: 'reviews' | 'questions',
    total: number,
    create: (index: number, query: Record<string, unknown>) => object,
  ) =>
  ({ params }: ScriptedRequest) => {
    const query = params as { offset?: number; pageSize: number };
    const { offset = 0, pageSize } = query;
    const all = Array.from({ length: total }, (_, index) => create(index, query));
    return { data: { [name]: all.slice(offset, offset + pageSize), paging: { totalResults: total } } };
  };
