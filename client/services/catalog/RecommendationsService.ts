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
import { ServiceApi } from '../ServiceApi';

/** Products and categories picked for a shopper, and the battery recommender. */
export class RecommendationsService {
  readonly getBatteryRecommendationsQuestionnaire: () => Observable<BatteryRecommendationQuestions>;
  private readonly api: ServiceApi;

  constructor(
    auth: AuthInterface,
    sharedRequests: { getBatteryRecommendationsQuestionnaire?: boolean } = {},
  ) {
    this.api = new ServiceApi(auth, { authentication: 'not-required' });
    this.getBatteryRecommendationsQuestionnaire = optionallySharedRequest(
      sharedRequests.getBatteryRecommendationsQuestionnaire,
      () => this.api.get<BatteryRecommendationQuestions>('/recommendations/batteries/questions'),
    );
  }

  /** Also reports the shopper's action. Without spots, that is all it does. */
  getRecommendations(request: RecommendationRequest): Observable<RecommendationResponseWithOldPrice> {
    return this.api.post('/recommendations/products', request, { pricingState: 'not-required' });
  }

  getBatteryRecommendations(
    request: BatteryRecommendationRequest,
  ): Observable<BatteryRecommendationResponse> {
    return this.api.get('/recommendations/batteries', request, { authentication: 'required' });
  }
}
