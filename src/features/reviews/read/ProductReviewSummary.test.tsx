import type { ReviewSummary } from '@client/contract/catalog/review';
import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import { fakeMedia, fakeSummary } from '../common/reviewsFixture';
import { ProductReviewSummary } from './ProductReviewSummary';

const show = (changes: Partial<ReviewSummary>) =>
  render(
    <ProductReviewSummary
      isLoading={false}
      summary={fakeSummary(changes)}
      showTags
      showRating
      showTopReviews
    />,
  );

const section = (id: string, ...labels: string[]) => ({
  id,
  name: id.toUpperCase(),
  tags: labels.map((label) => ({ label, count: 2 })),
});

test.each([
  [0.49, undefined],
  [0.495, '50%'],
  [0.55, '55%'],
  [1, '100%'],
])('a recommendation score of %s reads %s', (recommendationScore, percent) => {
  show({ recommendationScore });
  expect(!!screen.queryByText('would recommend this to a friend')).toBe(!!percent);
  expect(screen.queryAllByText(/%$/).map(({ props }) => props.children)).toEqual(percent ? [percent] : []);
});

test('a summary of no reviews shows nothing', () => {
  show({ reviewsCount: 0, media: [fakeMedia('a')] });
  expect(screen.queryByText(/./)).toBeNull();
});

test('the histogram runs from five stars down, with count boxes of one width', () => {
  const column = (count: number) => ({ count, percentage: count / 20 });
  show({ ratingHistogram: { 1: column(5), 2: column(0), 3: column(95), 4: column(900), 5: column(1000) } });
  expect(screen.getByText('4.34 out of 5')).toBeOnTheScreen();
  const bars = screen.getAllByTestId('Histogram Bar');
  expect(bars[0]).toHaveStyle({ width: '50%' });
  expect(bars[4]).toHaveStyle({ width: '0.25%' });
  const { width } = StyleSheet.flatten(screen.getByText('1000').props.style);
  expect(width).toBe(4 * scale(10));
  expect(screen.getByText('5')).toHaveStyle({ width });
});

test.each([
  ['only cons', [section('cons', 'Loud')], ['Pros', 'CONS'], ['No Pros']],
  ['neither pros nor cons', [section('pros'), section('uses', 'Towing'), section('who')], ['USES'], []],
])('the tag sections with %s', (_, sections, headings, emptyLines) => {
  show({ sections });
  expect(screen.getAllByRole('header').map(({ props }) => props.children)).toEqual(headings);
  expect(screen.queryAllByText(/^No /).map(({ props }) => props.children)).toEqual(emptyLines);
});

test('a section shows its first five tags', () => {
  show({ sections: [section('pros', ...'abcdefg')] });
  expect(screen.getByLabelText('2 e')).toBeOnTheScreen();
  expect(screen.queryByText('f')).toBeNull();
});

test('the fourth tile is "Show More", has no play mark and opens all media', () => {
  const media = [...'abcde'].map((id) => fakeMedia(id, { type: 'video' }));
  const { navigation } = show({ media });
  expect(screen.getAllByTestId('Play Mark')).toHaveLength(3);
  fireEvent.press(screen.getByText('Show More'));
  expect(navigation.getCurrentRoute()).toMatchObject({
    name: 'ReviewGallery',
    params: { media, assetIndex: 3 },
  });
});
