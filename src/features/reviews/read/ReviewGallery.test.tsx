import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { WebsiteUrlBuilder } from '@/core/catalog/WebsiteUrlBuilder';
import { Routes } from '@/core/navigation/Routes';
import { wunderkind } from '@/platform/vendors/wunderkind';
import { fakeMedia } from '../common/reviewsFixture';
import { ReviewGallery } from './ReviewGallery';
import { transformMediaForGallery } from './reviewMedia';

const uri = 'https://media.example/a';

afterEach(() => jest.restoreAllMocks());

test.each([
  ['image', { small: '', medium: 'm', large: 'l' }, { thumbnailUrl: 'm', largeImageUrl: uri }],
  ['image', {}, { thumbnailUrl: uri, largeImageUrl: uri }],
  ['video', { small: 's', medium: 'm' }, { thumbnailUrl: 's', videoUri: uri, type: 'hls' }],
  ['video', {}, { thumbnailUrl: '', videoUri: uri, type: 'hls' }],
])('the asset of a %s with the thumbnails %j', (type, thumbnails, asset) => {
  expect(transformMediaForGallery([fakeMedia('a', { type, thumbnails })])).toEqual([asset]);
});

test('the gallery preloads, reports its view, and names the review of the selected picture', () => {
  const prefetch = jest.spyOn(Image, 'prefetch').mockResolvedValue(true);
  const track = jest.spyOn(wunderkind, 'trackScreenViewEvent');
  const media = [
    fakeMedia('a', { thumbnails: { small: 'small a' } }),
    fakeMedia('b', { thumbnails: { small: 'small b' }, headline: 'Shiny', rating: 5 }),
  ];
  render(<ReviewGallery />, { route: Routes.ReviewGallery({ media, assetIndex: 1 }) });
  expect(prefetch.mock.calls.map(([uris]) => uris)).toEqual([
    media.map((item) => item.uri),
    ['small a', 'small b'],
  ]);
  expect(track.mock.calls).toEqual([[WebsiteUrlBuilder.homeUrl, 'GALLERY']]);
  expect(screen.getByText('Shiny')).toBeOnTheScreen();
  expect(screen.getByLabelText('5 stars')).toBeOnTheScreen();

  fireEvent.scroll(screen.getByTestId('Gallery Swiper'), { nativeEvent: { contentOffset: { x: 0 } } });
  expect(screen.queryByText('Shiny')).toBeNull();
  expect(screen.queryByLabelText(/stars/)).toBeNull();
});

test('of hundreds of pictures, those around the one that is shown are preloaded', () => {
  const prefetch = jest.spyOn(Image, 'prefetch').mockResolvedValue(true);
  const media = Array.from({ length: 300 }, (_, index) => fakeMedia(String(index)));
  render(<ReviewGallery />, { route: Routes.ReviewGallery({ media, assetIndex: 100 }) });
  const preloaded = () => prefetch.mock.lastCall?.[0];
  expect(preloaded()).toEqual(media.slice(98, 103).map((item) => item.uri));
  fireEvent.scroll(screen.getByTestId('Gallery Swiper'), { nativeEvent: { contentOffset: { x: 0 } } });
  expect(preloaded()).toEqual(media.slice(0, 3).map((item) => item.uri));
});
