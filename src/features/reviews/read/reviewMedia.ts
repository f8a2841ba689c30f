import type { ReviewMedia } from '@client/contract/catalog/review';
import { preloadImages } from '@/ui/display/RemoteImage';
import { isVideo, type MediaAsset } from '@/ui/media/isVideo';

export const transformMediaForGallery = (media: readonly ReviewMedia[]) =>
  media.map(({ type, uri, thumbnails }): MediaAsset => {
    const thumbnail = thumbnails.small || thumbnails.medium || thumbnails.large;
    return type === 'video'
      ? { thumbnailUrl: thumbnail || '', videoUri: uri, type: 'hls' }
      : { thumbnailUrl: thumbnail || uri, largeImageUrl: uri };
  });

/** Loads the full pictures before the thumbnails, so that a swipe shows the next one at once. */
export function preloadReviewAssets(assets: readonly MediaAsset[]) {
  preloadImages(assets.flatMap((asset) => (isVideo(asset) ? [] : [asset.largeImageUrl])));
  preloadImages(assets.map(({ thumbnailUrl }) => thumbnailUrl));
}
