import type { Observable } from 'rxjs';
import type { SubmitSurveyRequest, Survey, Surveys } from '../../contract/content/survey';
import type { HttpConfig } from '../../contract/registry/http';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { path } from '../path';
import { requestBody } from '../requestBody';

export class SurveyService {
  /** The ids of the predefined surveys. */
  readonly getSurveys: () => Observable<Surveys>;

  constructor(
    private readonly auth: AuthInterface,
    sharedRequests: { getSurveys?: boolean } = {},
  ) {
    this.getSurveys = optionallySharedRequest(sharedRequests.getSurveys, () =>
      this.send<Surveys>(() => ({ method: 'GET', url: '/survey' })),
    );
  }

  getSurvey(surveyId: string) {
    return this.send<Survey>(() => ({ method: 'GET', url: path`/survey/${surveyId}` }));
  }

  submitSurvey(surveyId: string, data: SubmitSurveyRequest) {
    return this.send(() => ({ method: 'POST', url: path`/survey/${surveyId}`, data, expectJson: false }));
  }

  private send<Body>(describe: () => HttpConfig) {
    return requestBody<Body>(this.auth, describe, { authentication: 'not-required' });
  }
}
