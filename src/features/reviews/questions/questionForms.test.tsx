import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi, signIn } from '@test/serveApi';
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { Subject } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { Routes } from '@/core/navigation/Routes';
import { RecordingPrivacy } from '@/platform/vendors/RecordingPrivacy';
import { fakeQuestion } from '../common/reviewsFixture';
import { agreementLabel } from '../common/SubmitTerms';
import { AddAnswer } from './AddAnswer';
import { AskQuestion } from './AskQuestion';

const askRoute = Routes.AskQuestion({ productId: '1' });
const answerRoute = Routes.AddAnswer({ productId: '1', question: fakeQuestion('why') });
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const button = (name: string) => screen.getByRole('button', { name });

function fillAuthor() {
  type('Email:', ' ann@example.com ');
  type('First Name:', ' Ann ');
  type('Your Location:', ' Boise ');
  fireEvent.press(screen.getByRole('checkbox', { name: agreementLabel }));
}

test('a question is sent trimmed, without the category of the other type', async () => {
  const requests = serveApi({ 'POST /products/1/questions': { data: '' } });
  const { navigation } = render(<AskQuestion />, { route: askRoute, openedFrom: ['Home'] });
  fillAuthor();
  type('Question:', '  ');
  expect(button('Submit Question')).toBeDisabled();
  type('Question:', ' Why? ');
  fireEvent.press(screen.getByText('Shipping'));
  fireEvent.press(screen.getByText('The Service'));
  expect(screen.getByRole('radio', { name: 'Shipping' })).toBeSelected();
  fireEvent.press(screen.getByText('The Product'));
  expect(screen.getByText('Materials')).toBeOnTheScreen();

  fireEvent.press(button('Submit Question'));
  const proceed = await screen.findByText('Continue');
  expect(screen.getByRole('button', { name: 'Submit Question', hidden: true })).toBeDisabled();
  fireEvent.press(proceed);
  await waitFor(() => expect(navigation.getCurrentRoute()?.name).toBe('Home'));
  expect(requests.map(({ data }) => data)).toEqual([
    { type: 'product', question: 'Why?', email: 'ann@example.com', firstName: 'Ann', location: 'Boise' },
  ]);
});

test('session recordings get the e-mail address and the name encrypted', () => {
  render(<AskQuestion />, { route: askRoute });
  const areas = screen.UNSAFE_getAllByType(RecordingPrivacy);
  const labels = areas.map((area) => within(area).getByLabelText(/./).props.accessibilityLabel);
  expect(areas.map(({ props }) => props.mode)).toEqual(['encrypt', 'encrypt']);
  expect(labels).toEqual(['Email:', 'First Name:']);
});

test.each([
  ['Question', 'addQuestion', <AskQuestion key="ask" />, askRoute],
  ['Answer', 'postAnswer', <AddAnswer key="answer" />, answerRoute],
] as const)('%s: it is sent to its end, even if the shopper leaves', (name, call, form, route) => {
  const response$ = new Subject<void>();
  jest.spyOn(APIClient.product.questions, call).mockReturnValue(response$);
  const { navigation } = render(form, { route, openedFrom: ['Home'] });
  fillAuthor();
  type(`${name}:`, 'Why?');
  fireEvent.press(button(`Submit ${name}`));
  act(() => navigation.goBack());
  expect(response$.observed).toBe(true);
  act(() => response$.error(new Error('offline')));
  expectLogged('warn', 'A change failed after its screen had closed');
  expect(screen.queryByText(/Oops/)).toBeNull();
});

test('the profile fills only the fields that the user has not been in', async () => {
  await signIn({ firstName: 'Ann' });
  render(<AskQuestion />, { route: askRoute });
  expect(screen.getByLabelText('Email:')).toHaveDisplayValue('ann@example.com');
  fireEvent(screen.getByLabelText('First Name:'), 'focus');
  await act(() => signIn({ firstName: 'Bea', email: 'bea@example.com' }));
  expect(screen.getByLabelText('First Name:')).toHaveDisplayValue('Ann');
  expect(screen.getByLabelText('Email:')).toHaveDisplayValue('bea@example.com');
});

test('a refused answer shows the banner until the next try, any other failure a toast', async () => {
  const errors = { answer: { message: 'Too long' } };
  const respond = jest
    .fn()
    .mockReturnValueOnce({ status: 400, data: { name: ErrorNames.PROFANITY_ERROR, message: 'No' } })
    .mockReturnValueOnce({
      status: 400,
      data: { name: ErrorNames.VALIDATION, message: 'No', data: { errors } },
    });
  serveApi({ 'POST /products/1/questions/why/answers': respond });
  render(<AddAnswer />, { route: answerRoute });
  fillAuthor();
  type('Answer:', 'Junk');

  fireEvent.press(button('Submit Answer'));
  await screen.findByText(/words were flagged/);
  expectLogged('error', 'Error adding a answer');

  fireEvent.press(button('Submit Answer'));
  await screen.findByText(/There was an error adding your answer/);
  expect(await screen.findByLabelText('Answer:')).toHaveDisplayValue('Junk');
  expect(button('Submit Answer')).toBeEnabled();
  expect(screen.queryByText(/words were flagged/)).toBeNull();
});
