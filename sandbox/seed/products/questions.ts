/*
 * Builds a product's questions from one shared list, while `vary` chooses names and votes by keys
 * that contain the product's id. Questions about installed parts are dropped before the list is
 * cut to `questionCount`, so they don't use up places. A universal product can get at most the
 * five general ones: a count of 3 gives three, a count of 7 gives five.
 */
import type { Answer, Question } from '@client/contract/catalog/question';
import { AnswerType } from '@client/contract/catalog/questionEnums';
import { isInstalled, type SeedProduct } from '../products';
import { vary } from '../vary';

interface QuestionSeed {
  text: string;
  /** Only for parts that are installed in a vehicle. */
  isAboutParts?: true;
  /**
   * May be empty, for a question that nobody has answered yet.
   */
  answers: [type: AnswerType, text: string][];
}

const { PRODUCT_OWNER, VERIFIED_REPLY, OPEN_REPLY } = AnswerType;

const questions: QuestionSeed[] = [
  {
    text: 'Does it come with everything I need, or do I have to buy something else?',
    isAboutParts: true,
    answers: [
      [VERIFIED_REPLY, 'Everything is in the box. You only need your own tools.'],
      [PRODUCT_OWNER, 'Yes. I had a screw left over, though.'],
      [OPEN_REPLY, 'Buy some gloves, your hands will thank you.'],
    ],
  },
  {
    text: 'Can your store put it on for me?',
    isAboutParts: true,
    answers: [[VERIFIED_REPLY, 'Please ask at the counter: that depends on the store.']],
  },
  { text: 'How long does it last?', answers: [] },
  {
    text: 'Do I get it today if I order now?',
    answers: [
      [VERIFIED_REPLY, 'If your store has it, it is ready in 30 minutes.'],
      [PRODUCT_OWNER, 'Mine was. I went there on my way home.'],
    ],
  },
  {
    text: 'Is it the same quality as the part that my car came with?',
    isAboutParts: true,
    answers: [
      [VERIFIED_REPLY, 'It is made to the same measures and tested to the same standard.'],
      [PRODUCT_OWNER, 'I would say it is better.'],
    ],
  },
  {
    text: 'Where is it made?',
    answers: [
      [VERIFIED_REPLY, 'The country is printed on the box; it can change from one delivery to the next.'],
    ],
  },
  {
    text: 'What does the warranty cover?',
    answers: [[VERIFIED_REPLY, 'Faults in material and workmanship. Keep your receipt.']],
  },
  {
    text: 'Can I bring it back when the box is open?',
    answers: [[OPEN_REPLY, 'I did, with the receipt, and it was no problem.']],
  },
];

/**
 * The length is part of the draw, so adding a name can change the authors of existing questions.
 */
const people = ['Marcus', 'Dana', 'Priya', 'Walt', 'Inés', 'Joon', 'Ruth', 'Tyler'];

/** The newest first. */
export const questionsOf = (product: SeedProduct): Question[] =>
  questions
    .filter(({ isAboutParts }) => !isAboutParts || isInstalled(product))
    .slice(0, product.questionCount)
    .map(({ text, answers }, index) => {
      // The product's id must consist of digits, because the answers' ids are converted to
      // numbers. For product 12345678, the second question is "123456781" and its first answer
      // 1234567810.
      const id = `${product.id}${index}`;
      // Asker and answerers are drawn with different keys, but may still come out with the same
      // name.
      const nameOf = (who: string) => people[vary(`${id} ${who}`, people.length)] ?? '';
      return {
        id,
        text,
        author: nameOf('asks'),
        answers: answers.map(
          ([answerType, answer], number): Answer => ({
            id: Number(`${id}${number}`),
            author: answerType === VERIFIED_REPLY ? 'Orvane Parts Team' : nameOf(answer),
            answerType,
            text: answer,
            likes: vary(`${id} ${answer}`, 12),
            dislikes: vary(`${answer} ${id}`, 3),
          }),
        ),
      };
    });
