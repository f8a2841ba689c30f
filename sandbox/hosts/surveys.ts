/*
 * Serves short surveys as HTML forms that post back to their own address. The server keeps no
 * progress: the button that was pressed, sent as the field "go", and the text of the wish decide
 * which page comes next. The ratings are neither checked nor stored.
 */
import type { FastifyInstance } from 'fastify';
import { page } from './page';

interface Survey {
  title: string;
  /**
   * The tuple type demands at least one question, so the rating page can't be empty.
   */
  questions: [string, ...string[]];
  /** The required question on the last page. */
  wish: string;
}

/**
 * The keys are the last part of a survey's address, and other names are answered as not found.
 */
const surveys: Record<string, Survey> = {
  checkout: {
    title: 'How was your order?',
    questions: ['How easy was it to find your parts?', 'How easy was the checkout?'],
    wish: 'What should we do better?',
  },
  feedback: {
    title: 'Help us improve the app',
    questions: ['How do you like the app?', 'How likely are you to recommend it?'],
    wish: 'What do you miss?',
  },
  'bug-report': {
    title: 'Report a bug',
    questions: ['How much does it get in your way?'],
    wish: 'What happened?',
  },
  'delete-profile': {
    title: 'Delete your account',
    questions: ['How satisfied were you with us?'],
    wish: 'Why do you want to leave?',
  },
};

/** The survey service: two pages and a closing one. The app tracks progress by the ids of their buttons. */
export function surveyService(host: FastifyInstance) {
  host.get<{ Params: { name: string } }>('/:name', ({ params }, reply) => {
    const survey = surveys[params.name];
    return survey ? reply.type('text/html').send(ratingPage(survey)) : reply.callNotFound();
  });

  host.post<{ Params: { name: string }; Body: Buffer }>('/:name', ({ params, body }, reply) => {
    const survey = surveys[params.name];
    if (!survey) return reply.callNotFound();
    // The body arrives as raw bytes of a URL-encoded form, so it is turned into text and parsed
    // here.
    const answers = new URLSearchParams(String(body));
    // Back is tested before the wish, so it works whether or not something was written. Submitting
    // "go=submit&wish=+" leaves an empty text after trimming, and the same page returns with a
    // complaint.
    const answerPage =
      answers.get('go') === 'back'
        ? ratingPage(survey)
        : answers.get('go') === 'next'
          ? wishPage(survey)
          : answers.get('wish')?.trim()
            ? page({ title: survey.title, content: '<main><h1>Thank you!</h1></main>' })
            : wishPage(survey, 'Please answer this question.');
    return reply.type('text/html').send(answerPage);
  });
}

const form = ({ title }: Survey, content: string) =>
  page({ title, content: `<main><h1>${title}</h1><form method="post">${content}</form></main>` });

/**
 * The index in the radio buttons' name keeps the questions apart: rating0 and rating1 are separate
 * groups, so choosing an answer in one doesn't clear the other.
 */
const ratingPage = (survey: Survey) =>
  form(
    survey,
    `${survey.questions
      .map((question, index) => {
        const choice = (rating: number) =>
          `<label style="flex:1;text-align:center"><input type="radio" style="width:20px;height:20px;margin:4px" name="rating${index}" value="${rating}"><br>${rating}</label>`;
        return `<h2>${question}</h2><div style="display:flex">${[1, 2, 3, 4, 5].map(choice).join('')}</div>`;
      })
      .join('')}<p><button id="sg_NextButton" name="go" value="next">Next</button></p>`,
  );

/**
 * The textarea isn't marked as required, since the browser would then also block the Back button,
 * which submits the same form. The server checks it instead.
 */
const wishPage = (survey: Survey, complaint = '') =>
  form(
    survey,
    `<h2>${survey.wish}</h2>
    <p role="alert" style="color:#cc0033">${complaint}</p>
    <textarea name="wish" rows="5"></textarea>
    <p>
      <button id="sg_BackButton" class="plain" name="go" value="back">Back</button>
      <button id="sg_SubmitButton" name="go" value="submit">Submit</button>
    </p>`,
  );
