import type { Product } from '@client/contract/catalog/product';
import { catchError, map, type Observable, of } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { preloadImages } from '@/ui/display/RemoteImage';
import type { MediaAsset } from '@/ui/media/isVideo';

type Pictured = Pick<Product, 'id' | 'images'>;

/** Loads a product's media: its pictures, then its videos. */
export function useProductAssets(product: Pictured | undefined) {
  return usePlainObservable((product$) => product$.pipe(switchMapWithLoading(loadAssets)), [product], {
    retryOnScreenFocus: false,
  });
}

function loadAssets(product: Pictured | undefined): Observable<MediaAsset[]> {
  if (!product) return of([]);
  const { id, images } = product;
  return APIClient.product.videos.getProductVideos(id).pipe(
    catchError((error) => {
      logger.error('Error loading product videos', error);
      return of([]);
    }),
    map((videos) => {
      preloadImages(videos.map(({ thumbnailUrl }) => thumbnailUrl));
      preloadImages(images.map(({ largeImageUrl }) => largeImageUrl));
      preloadImages(images.map(({ thumbnailUrl }) => thumbnailUrl));
      return [...images, ...videos];
    }),
  );
}
