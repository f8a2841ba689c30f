import type { Observable } from 'rxjs';
import type {
  AddQuestionRequest,
  PostAnswerRequest,
  QuestionsRequest,
  QuestionsResponse,
} from '../../contract/catalog/question';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { type Path, path } from '../path';
import { ServiceApi } from '../ServiceApi';

/** Shoppers' questions about a product, and the answers to them. */
export class ProductQuestionService {
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface) {
    this.api = new ServiceApi(auth, { authentication: 'not-required' });
  }

  getQuestions({
    productId,
    offset,
    pageSize,
    sortBy,
    searchTerm,
  }: QuestionsRequest): Observable<QuestionsResponse> {
    const params = { offset, pageSize, sortBy, searchTerm };
    return this.api.get(path`/products/${productId}/questions`, params);
  }

  /** Fails with `ProfanityError` when the text contains a banned word. */
  addQuestion(productId: string, question: AddQuestionRequest) {
    return this.post(path`/products/${productId}/questions`, question);
  }

  /** Fails with `ProfanityError` when the text contains a banned word. */
  postAnswer(productId: string, questionId: string, answer: PostAnswerRequest) {
    return this.post(path`/products/${productId}/questions/${questionId}/answers`, answer);
  }

  upvoteAnswer(productId: string, answerId: number) {
    return this.post(path`/products/${productId}/answers/${answerId}/upvote`);
  }

  downvoteAnswer(productId: string, answerId: number) {
    return this.post(path`/products/${productId}/answers/${answerId}/downvote`);
  }

  /** Posts, and accepts a response without a body. */
  private post(url: Path, data?: unknown) {
    return this.api.post(url, data, { expectJson: false });
  }
}
