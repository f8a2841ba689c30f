import type { ProductReview } from '@client/contract/catalog/review';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { fireEvent, screen } from '@testing-library/react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import { NavigateAwayContext } from '@/ui/modals/navigateAway';
import { fakeMedia, fakeReview, fakeSummary } from '../common/reviewsFixture';
import { ProductReviewSection } from './ProductReviewSection';

const product = { id: '1', manufacturerName: 'Acme', productName: 'Brake Pad' };

async function show(reviews: ProductReview[] | 'fails', reviewsCount: number, route?: RouteTarget) {
  const requests = serveApi({
    'GET /products/1/reviews': reviews === 'fails' ? { status: 500 } : { data: { reviews } },
  });
  const onNavigateAway = jest.fn();
  const { navigation } = render(
    <NavigateAwayContext value={onNavigateAway}>
      <ProductReviewSection product={product} reviewSummary={fakeSummary({ reviewsCount })} />
    </NavigateAwayContext>,
    { route },
  );
  await screen.findByText('Write a Review');
  return { requests, navigation, onNavigateAway };
}

test('three reviews of three show with their authors, and nothing more is offered', async () => {
  const { requests, navigation, onNavigateAway } = await show(
    [
      fakeReview('a', { isStaffReviewer: true, isVerifiedBuyer: true }),
      fakeReview('b', { isVerifiedBuyer: true }),
      fakeReview('c'),
    ],
    3,
  );
  expect(requests.map(({ params }) => params)).toEqual([{ sortBy: 'Newest', pageSize: 3 }]);
  for (const author of ['Staff Reviewer - ', 'Verified Buyer - ', '']) {
    expect(screen.getByText(`${author}Submitted 3 days ago`)).toBeOnTheScreen();
  }
  expect(screen.queryByText(/Read All/)).toBeNull();

  fireEvent.press(screen.getByText('Write a Review'));
  expect(onNavigateAway).toHaveBeenCalled();
  expect(navigation.getCurrentRoute()).toMatchObject(
    Routes.WriteProductReview({ productId: '1', productName: 'Acme Brake Pad' }),
  );
});

test.each([
  ['the details', Routes.ProductDetails({ productId: '1' }), 1],
  ['a tray of another screen', undefined, 0],
])('after a failed load "Read All" still leads on from %s', async (_, route, events) => {
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockReset().mockImplementation();
  const { navigation, onNavigateAway } = await show('fails', 4, route);
  expect(screen.getByText('No Reviews')).toBeOnTheScreen();
  expect(screen.queryByText(/Oops/)).toBeNull();
  fireEvent.press(screen.getByText('Read All 4 Reviews'));
  expect(track).toHaveBeenCalledTimes(events);
  expect(onNavigateAway).toHaveBeenCalled();
  expect(navigation.getCurrentRoute()).toMatchObject(Routes.ProductReviews({ productId: '1' }));
});

test('another order hides the reviews and the buttons until it has loaded', async () => {
  const { requests } = await show([fakeReview('Fine')], 4);
  fireEvent.press(screen.getByLabelText('Review Sort'));
  fireEvent.press(await screen.findByText('Lowest Rated'));
  expect(screen.queryByText(/Fine|Read All|Write a Review/, { includeHiddenElements: true })).toBeNull();
  await screen.findByText('Fine', { includeHiddenElements: true });
  expect(requests[1]?.params).toEqual({ sortBy: 'LowestRating', pageSize: 3 });
});

test('a single review is that of one customer', async () => {
  await show([fakeReview('a')], 1);
  expect(screen.getByText('Reviewed by 1 customer')).toBeOnTheScreen();
});

test("a picture closes the tray and takes its review's title and rating to the gallery", async () => {
  const { navigation, onNavigateAway } = await show([fakeReview('Fine', { media: [fakeMedia('a')] })], 1);
  fireEvent.press(screen.getByLabelText('Review image 1'));
  expect(onNavigateAway).toHaveBeenCalled();
  expect(navigation.getCurrentRoute()?.params).toMatchObject({
    media: [{ id: 'a', headline: 'Fine', rating: 4 }],
  });
});
