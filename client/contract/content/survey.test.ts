import { SubmitSurveyAnswerSchema, SurveyQuestionSchema } from './survey';

const question = { id: 1, title: 'How did we do?', hasComment: false, required: true, hidden: false };
const radio = { ...question, type: 'radio', answers: [{ id: 1, value: 'good', text: 'Good' }] };

test.each([
  ['a radio question', radio, true],
  ['a group of radio questions', { ...question, type: 'group', questions: [radio] }, true],
  ['a group of essays', { ...question, type: 'group', questions: [{ ...question, type: 'essay' }] }, false],
  ['a hidden question', { ...question, type: 'essay', hidden: true }, true],
  ['a question of the type "hidden"', { ...question, type: 'hidden' }, false],
])('%s', (_name, value, valid) => {
  expect(SurveyQuestionSchema.safeParse(value).success).toBe(valid);
});

test('an answer may name the type "hidden" and needs no value', () => {
  const answer = { questionId: 1, questionType: 'hidden' };
  expect(SubmitSurveyAnswerSchema.parse(answer)).toEqual(answer);
});
