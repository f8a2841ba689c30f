import type { Observable } from 'rxjs';
import type { SubmitSurveyRequest, Survey, Surveys } from '../../contract/content/survey';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { path } from '../path';
import { ServiceApi } from '../ServiceApi';

export class SurveyService {
  /** The ids of the predefined surveys. */
  readonly getSurveys: () => Observable<Surveys>;
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface, sharedRequests: { getSurveys?: boolean } = {}) {
    this.api = new ServiceApi(auth, { authentication: 'not-required' });
    this.getSurveys = optionallySharedRequest(sharedRequests.getSurveys, () =>
      this.api.get<Surveys>('/survey'),
    );
  }

  getSurvey(surveyId: string) {
    return this.api.get<Survey>(path`/survey/${surveyId}`);
  }

  submitSurvey(surveyId: string, data: SubmitSurveyRequest) {
    return this.api.post(path`/survey/${surveyId}`, data, { expectJson: false });
  }
}
