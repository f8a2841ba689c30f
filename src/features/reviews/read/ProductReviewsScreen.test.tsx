import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Routes } from '@/core/navigation/Routes';
import { fakeReview, fakeSummary, servePages } from '../common/reviewsFixture';
import { ProductReviewsScreen } from './ProductReviewsScreen';

const pages = servePages('reviews', 25, (index, { sortBy }) => fakeReview(`${sortBy} ${index}`));
const settled = () => waitFor(() => expect(screen.queryAllByLabelText('Loading Indicator').length).toBe(0));

async function show(reviews: Parameters<typeof serveApi>[0][string], reviewsCount = 25) {
  const requests = serveApi({
    'GET /products/1/reviews': reviews,
    'GET /products/1/reviews/summary': { data: fakeSummary({ reviewsCount }) },
  });
  render(<ProductReviewsScreen />, { route: Routes.ProductReviews({ productId: '1' }) });
  await settled();
  return () => requests.flatMap(({ params }) => (params as { offset?: number } | undefined)?.offset ?? []);
}

const list = () => screen.getByTestId('Review List');
async function scrollToEnd() {
  fireEvent(list(), 'endReached');
  await settled();
}

test.each([
  [0, 'All Reviews'],
  [1, 'All 1 Review'],
  [2, 'All 2 Reviews'],
])('with %s reviews the title is "%s"', async (count, title) => {
  await show(pages, count);
  expect(screen.getByText(title)).toBeOnTheScreen();
});

test('pages load until the list is complete, and a failed one is asked for again in silence', async () => {
  const respond = jest.fn(pages as (request: Parameters<typeof pages>[0]) => object);
  const offsets = await show(respond);
  respond.mockReturnValueOnce({ status: 500 });
  for (let time = 0; time < 4; time++) await scrollToEnd();
  expect(offsets()).toEqual([0, 10, 10, 20]);
  expect(list().props.data).toHaveLength(25);
  expect(screen.queryByText(/Oops/)).toBeNull();
});

test('a review with a broken record is left out', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const broken = { id: '1', title: 'Broken' };
  await show({ data: { reviews: [broken, fakeReview('Sound')], paging: { totalResults: 2 } } });
  expect(screen.getByText('Sound')).toBeOnTheScreen();
  expectLogged('error', 'Error rendering a section');
});

test('another order replaces the list, even while a page loads', async () => {
  await show(pages);
  fireEvent.press(screen.getByLabelText('Review Sort'));
  const option = await screen.findByText('Oldest');
  fireEvent(screen.getByTestId('Review List', { includeHiddenElements: true }), 'endReached');
  fireEvent.press(option);
  await screen.findByText('Oldest 0', { includeHiddenElements: true });
  expect(screen.queryByText(/Newest \d/, { includeHiddenElements: true })).toBeNull();
});

test('a failed first page is reported once, beside the empty list', async () => {
  const offsets = await show({ status: 500 });
  expect(screen.getByText('No Reviews')).toBeOnTheScreen();
  await screen.findByText(/Oops, something went wrong!/);
  expectLogged('error', 'Error while loading paginated data');
  await scrollToEnd();
  expect(offsets()).toEqual([0]);
});
