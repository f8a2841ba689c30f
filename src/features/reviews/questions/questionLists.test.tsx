import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { Routes } from '@/core/navigation/Routes';
import { NavigateAwayContext } from '@/ui/modals/navigateAway';
import { fakeQuestion, servePages } from '../common/reviewsFixture';
import { ProductQnA } from './ProductQnA';
import { QnAScreen } from './QnAScreen';

const question = (index: number) => fakeQuestion(`Question ${index}`, index === 0 ? ['First', 'Second'] : []);
const settled = () => waitFor(() => expect(screen.queryAllByLabelText('Loading Indicator').length).toBe(0));
const field = () => screen.getByPlaceholderText('Search for ...');

function serve(total: number | 'fails', canAsk: boolean) {
  setFlag(LaunchDarklyFlags.EnableAskAQuestionAndAnswerButtons, canAsk);
  return serveApi({
    'GET /products/1/questions':
      total === 'fails' ? { status: 500 } : servePages('questions', total, question),
  });
}

describe('on the details', () => {
  test.each([
    [0, false, ['No Questions']],
    ['fails', true, ['No Questions', 'Ask a Question']],
    [3, false, []],
    [1, true, ['Add your answer', 'Ask a Question']],
    [4, true, ['Add your answer', 'Add your answer', 'Add your answer', 'Show All 4 Q&A']],
  ] as const)('%s questions, asking %s', async (total, canAsk, texts) => {
    serve(total, canAsk);
    render(<ProductQnA productId="1" />);
    await settled();
    const shown = screen.queryAllByText(/No Questions|Ask a|Add your|Q&A|Oops/);
    expect(shown.map(({ props }) => props.children)).toEqual(texts);
  });

  test('answers expand, and a search opens the full list with the term as typed', async () => {
    serve(3, false);
    const onNavigateAway = jest.fn();
    const { navigation } = render(
      <NavigateAwayContext value={onNavigateAway}>
        <ProductQnA productId="1" />
      </NavigateAwayContext>,
    );
    await screen.findByText('Product Owner - Ruth');
    expect(screen.queryByText('Second')).toBeNull();
    fireEvent.press(screen.getByText('Show All Answers'));
    expect(screen.getByText('Second')).toBeOnTheScreen();
    expect(screen.queryByText('Show All Answers')).toBeNull();

    fireEvent.changeText(field(), ' fit ');
    fireEvent(field(), 'submitEditing');
    expect(onNavigateAway).toHaveBeenCalled();
    expect(navigation.getCurrentRoute()).toMatchObject(Routes.QnA({ productId: '1', searchTerm: ' fit ' }));
  });
});

describe('the Q&A screen', () => {
  const route = Routes.QnA({ productId: '1', searchTerm: 'brake' });

  test('leaves out a question with a broken record', async () => {
    jest.spyOn(console, 'error').mockImplementation();
    const questions = [{ id: '1', text: 'Broken' }, question(1)];
    serveApi({ 'GET /products/1/questions': { data: { questions, paging: { totalResults: 2 } } } });
    render(<QnAScreen />, { route });
    await screen.findByText('Question 1');
    expectLogged('error', 'Error rendering a section');
  });

  test('pages, and starts over only for another term', async () => {
    const requests = serve(15, false);
    render(<QnAScreen />, { route });
    const steps = [
      () => expect(field()).toHaveDisplayValue('brake'),
      () => fireEvent(screen.getByTestId('Question List'), 'endReached'),
      () => fireEvent(screen.getByTestId('Question List'), 'endReached'),
      () => fireEvent(field(), 'submitEditing'),
      () => fireEvent.changeText(field(), 'pad'),
      () => fireEvent(field(), 'submitEditing'),
      () => fireEvent.press(screen.getByText('Clear Search')),
    ];
    for (const step of steps) {
      step();
      await settled();
    }
    const page = { sortBy: 'Newest', offset: 0, pageSize: 10 };
    expect(requests.map(({ params }) => params)).toEqual([
      { ...page, searchTerm: 'brake' },
      { ...page, searchTerm: 'brake', offset: 10 },
      { ...page, searchTerm: 'pad' },
      page,
    ]);
    expect(field()).toHaveDisplayValue('');
    expect(screen.queryByText(/Ask a Question|Add your answer/)).toBeNull();
  });

  test.each([
    [0, 0],
    ['fails', 1],
  ] as const)('with %s questions shows the empty view and %s toasts', async (total, toasts) => {
    serve(total, true);
    render(<QnAScreen />, { route });
    await screen.findByText('No results but ...');
    await waitFor(() => expect(screen.queryAllByText(/Oops/)).toHaveLength(toasts));
  });
});
