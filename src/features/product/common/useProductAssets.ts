import type { Product } from '@client/contract/catalog/product';
import { catchError, map, type Observable, of, startWith } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { useLoaded } from '@/core/streams/useLoaded';
import { preloadImages } from '@/ui/display/RemoteImage';
import type { MediaAsset } from '@/ui/media/isVideo';

type Pictured = Pick<Product, 'id' | 'images'>;

/** A product's media: its pictures, which are known at once, and then its videos. */
export const useProductAssets = (product: Pictured | undefined) => useLoaded(loadAssets, product);

function loadAssets(product: Pictured | undefined): Observable<MediaAsset[]> {
  if (!product) return of([]);
  const { id, images } = product;
  preloadImages(images.map(({ largeImageUrl }) => largeImageUrl));
  preloadImages(images.map(({ thumbnailUrl }) => thumbnailUrl));
  const assets$ = APIClient.product.videos.getProductVideos(id).pipe(
    catchError((error) => {
      logger.error('Error loading product videos', error);
      return of([]);
    }),
    map((videos) => {
      preloadImages(videos.map(({ thumbnailUrl }) => thumbnailUrl));
      return [...images, ...videos];
    }),
  );
  return images.length > 0 ? assets$.pipe(startWith(images)) : assets$;
}
