import type { Observable } from 'rxjs';
import type {
  AddReviewRequest,
  FlagReviewRequest,
  ReviewSummary,
  ReviewsRequest,
  ReviewsResponse,
  ReviewTemplate,
} from '../../contract/catalog/review';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { mapToVoid } from '../../core/streams/mapToVoid';
import { path } from '../path';
import { requestBody } from '../requestBody';

const options = { authentication: 'not-required' } as const;

/** Product reviews, and the form for writing one. */
export class ProductReviewService {
  constructor(private readonly auth: AuthInterface) {}

  getReviews({ productId, imageOnly, offset, pageSize, sortBy }: ReviewsRequest) {
    return this.get<ReviewsResponse>(() => path`/products/${productId}/reviews`, {
      imageOnly,
      offset,
      pageSize,
      sortBy,
    });
  }

  getReviewSummary(productId: string) {
    return this.get<ReviewSummary>(() => path`/products/${productId}/reviews/summary`);
  }

  getReviewTemplate(productId: string) {
    return this.get<ReviewTemplate>(() => path`/products/${productId}/reviews/template`);
  }

  /** Takes a product id or a catalogue entry id. */
  getReviewTemplateByCatEntryId(id: string) {
    return this.get<ReviewTemplate>(() => path`/products/byCatEntryId/${id}/reviews/template`);
  }

  /** Fails with `ReviewValidationError` when fields of the form are wrong. */
  addReview(productId: string, review: AddReviewRequest): Observable<void> {
    return this.post(() => path`/products/${productId}/reviews`, review).pipe(mapToVoid());
  }

  upvoteReview(productId: string, reviewId: string) {
    return this.post(() => path`/products/${productId}/reviews/${reviewId}/upvote`);
  }

  downvoteReview(productId: string, reviewId: string) {
    return this.post(() => path`/products/${productId}/reviews/${reviewId}/downvote`);
  }

  flagReview(productId: string, reviewId: string, { flagType, comment, email }: FlagReviewRequest) {
    const flag = { flagType, comment, email };
    return this.post(() => path`/products/${productId}/reviews/${reviewId}/flag`, flag);
  }

  /** Decrypts the e-mail address in the link of a "Review Your Purchases" e-mail. */
  decryptEmail(encryptedEmail: string): Observable<{ decryptedEmail: string }> {
    const data = { encryptedEmail };
    return requestBody(
      this.auth,
      () => ({ method: 'POST', url: '/products/reviews/decryptEmail', data }),
      options,
    );
  }

  private get<Body>(describeUrl: () => string, params?: object) {
    return requestBody<Body>(this.auth, () => ({ method: 'GET', url: describeUrl(), params }), options);
  }

  /** Posts, and accepts a response without a body. */
  private post(describeUrl: () => string, data?: unknown) {
    return requestBody(
      this.auth,
      () => ({ method: 'POST', url: describeUrl(), data, expectJson: false }),
      options,
    );
  }
}
