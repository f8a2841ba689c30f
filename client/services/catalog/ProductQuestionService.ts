import type { Observable } from 'rxjs';
import type {
  AddQuestionRequest,
  PostAnswerRequest,
  QuestionsRequest,
  QuestionsResponse,
} from '../../contract/catalog/question';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { path } from '../path';
import { requestBody } from '../requestBody';

const options = { authentication: 'not-required' } as const;

/** Shoppers' questions about a product, and the answers to them. */
export class ProductQuestionService {
  constructor(private readonly auth: AuthInterface) {}

  getQuestions({
    productId,
    offset,
    pageSize,
    sortBy,
    searchTerm,
  }: QuestionsRequest): Observable<QuestionsResponse> {
    const params = { offset, pageSize, sortBy, searchTerm };
    return requestBody(
      this.auth,
      () => ({ method: 'GET', url: path`/products/${productId}/questions`, params }),
      options,
    );
  }

  /** Fails with `ProfanityError` when the text contains a banned word. */
  addQuestion(productId: string, question: AddQuestionRequest) {
    return this.post(() => path`/products/${productId}/questions`, question);
  }

  /** Fails with `ProfanityError` when the text contains a banned word. */
  postAnswer(productId: string, questionId: string, answer: PostAnswerRequest) {
    return this.post(() => path`/products/${productId}/questions/${questionId}/answers`, answer);
  }

  upvoteAnswer(productId: string, answerId: number) {
    return this.post(() => path`/products/${productId}/answers/${answerId}/upvote`);
  }

  downvoteAnswer(productId: string, answerId: number) {
    return this.post(() => path`/products/${productId}/answers/${answerId}/downvote`);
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
