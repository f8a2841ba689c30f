import { isVideo, type MediaAsset } from './isVideo';

/** Names each asset for screen readers. Each kind is counted by itself: "Image 1", "Video 1", "Image 2". */
export function extractAssetsLabels(assets: readonly MediaAsset[]): string[] {
  let images = 0;
  let videos = 0;
  return assets.map((asset) => (isVideo(asset) ? `Video ${++videos}` : `Image ${++images}`));
}
