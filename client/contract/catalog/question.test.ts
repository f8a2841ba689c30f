/*
 * Tests the limits of a new question from both sides: texts of exactly 40 and 2000 characters
 * pass, and one character more fails.
 */
import { AddQuestionRequestSchema } from './question';

const question = {
  firstName: 'a'.repeat(40),
  question: 'b'.repeat(2000),
  location: 'c'.repeat(40),
  email: 'ann@example.com',
  type: 'service',
};

test.each([
  ['the longest texts', {}, true],
  ['a category of the other type', { category: 'Usage' }, true],
  ['an unknown category', { category: 'Weather' }, false],
  ['a long name', { firstName: 'a'.repeat(41) }, false],
  ['a long question', { question: 'b'.repeat(2001) }, false],
  ['a long location', { location: 'c'.repeat(41) }, false],
  ['no e-mail address', { email: 'ann' }, false],
])('a question with %s: %#', (_, fields, valid) => {
  // The row's fields are spread last and replace those of the valid base question, so a failing
  // row differs from it in one field.
  expect(AddQuestionRequestSchema.safeParse({ ...question, ...fields }).success).toBe(valid);
});
