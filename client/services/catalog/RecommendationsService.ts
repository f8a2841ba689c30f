import type { Observable } from 'rxjs';
import type {
  BatteryRecommendationQuestions,
  BatteryRecommendationRequest,
  BatteryRecommendationResponse,
  RecommendationRequest,
  RecommendationResponseWithOldPrice,
} from '../../contract/catalog/recommendation';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { requestBody } from '../requestBody';

/** Products and categories picked for a shopper, and the battery recommender. */
export class RecommendationsService {
  readonly getBatteryRecommendationsQuestionnaire: () => Observable<BatteryRecommendationQuestions>;

  constructor(
    private readonly auth: AuthInterface,
    sharedRequests: { getBatteryRecommendationsQuestionnaire?: boolean } = {},
  ) {
    this.getBatteryRecommendationsQuestionnaire = optionallySharedRequest(
      sharedRequests.getBatteryRecommendationsQuestionnaire,
      () =>
        requestBody<BatteryRecommendationQuestions>(
          auth,
          () => ({ method: 'GET', url: '/recommendations/batteries/questions' }),
          { authentication: 'not-required' },
        ),
    );
  }

  /** Also reports the shopper's action. Without spots, that is all it does. */
  getRecommendations(request: RecommendationRequest): Observable<RecommendationResponseWithOldPrice> {
    return requestBody(
      this.auth,
      () => ({ method: 'POST', url: '/recommendations/products', data: request }),
      { authentication: 'not-required', pricingState: 'not-required' },
    );
  }

  getBatteryRecommendations(
    request: BatteryRecommendationRequest,
  ): Observable<BatteryRecommendationResponse> {
    return requestBody(
      this.auth,
      () => ({ method: 'GET', url: '/recommendations/batteries', params: request }),
      { authentication: 'required' },
    );
  }
}
