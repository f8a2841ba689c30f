import { fakeProduct } from '@test/fakes';
import { render } from '@test/render';
import { heldBack, serveApi } from '@test/serveApi';
import { screen } from '@testing-library/react-native';
import { Routes } from '@/core/navigation/Routes';
import { ProductGallery } from './ProductGallery';

it('moves on to the chosen video once that has loaded', async () => {
  const picture = { largeImageUrl: 'a', imageUrl: 'a', thumbnailUrl: 'a' };
  const product = fakeProduct({ images: [picture, picture] });
  const videos = heldBack({ data: [{ type: 'hls', videoUri: 'https://film.example', thumbnailUrl: 'b' }] });
  serveApi({ 'GET /products/1/videos': videos.respond });
  render(<ProductGallery />, { route: Routes.ProductGallery({ product, assetIndex: 2 }) });
  const selected = () => screen.getByRole('button', { selected: true }).props.accessibilityLabel;
  const pageOffset = () => screen.getByTestId('Gallery Swiper').props.contentOffset.x;

  expect(selected()).toBe('Image 2');
  const lastPicture = pageOffset();
  videos.release();
  await screen.findAllByLabelText('Video 1');
  expect(selected()).toBe('Video 1');
  expect(pageOffset()).toBe(2 * lastPicture);
});
