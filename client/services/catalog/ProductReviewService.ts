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
import { type Path, path } from '../path';
import { ServiceApi } from '../ServiceApi';

/** Product reviews, and the form for writing one. */
export class ProductReviewService {
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface) {
    this.api = new ServiceApi(auth, { authentication: 'not-required' });
  }

  getReviews({ productId, imageOnly, offset, pageSize, sortBy }: ReviewsRequest) {
    const params = { imageOnly, offset, pageSize, sortBy };
    return this.api.get<ReviewsResponse>(path`/products/${productId}/reviews`, params);
  }

  getReviewSummary(productId: string) {
    return this.api.get<ReviewSummary>(path`/products/${productId}/reviews/summary`);
  }

  getReviewTemplate(productId: string) {
    return this.api.get<ReviewTemplate>(path`/products/${productId}/reviews/template`);
  }

  /** Takes a product id or a catalogue entry id. */
  getReviewTemplateByCatEntryId(id: string) {
    return this.api.get<ReviewTemplate>(path`/products/byCatEntryId/${id}/reviews/template`);
  }

  /** Fails with `ReviewValidationError` when fields of the form are wrong. */
  addReview(productId: string, review: AddReviewRequest): Observable<void> {
    return this.post(path`/products/${productId}/reviews`, review).pipe(mapToVoid());
  }

  upvoteReview(productId: string, reviewId: string) {
    return this.post(path`/products/${productId}/reviews/${reviewId}/upvote`);
  }

  downvoteReview(productId: string, reviewId: string) {
    return this.post(path`/products/${productId}/reviews/${reviewId}/downvote`);
  }

  flagReview(productId: string, reviewId: string, { flagType, comment, email }: FlagReviewRequest) {
    const flag = { flagType, comment, email };
    return this.post(path`/products/${productId}/reviews/${reviewId}/flag`, flag);
  }

  /** Decrypts the e-mail address in the link of a "Review Your Purchases" e-mail. */
  decryptEmail(encryptedEmail: string): Observable<{ decryptedEmail: string }> {
    return this.api.post('/products/reviews/decryptEmail', { encryptedEmail });
  }

  /** Posts, and accepts a response without a body. */
  private post(url: Path, data?: unknown) {
    return this.api.post(url, data, { expectJson: false });
  }
}
