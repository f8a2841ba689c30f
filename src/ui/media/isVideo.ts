import type { VideoDescriptor } from './VideoDescriptor';

interface ImageAsset {
  largeImageUrl: string;
  thumbnailUrl: string;
}

export interface VideoAsset {
  type: VideoDescriptor['source'];
  /** The video's id for YouTube, its address otherwise. */
  videoUri: string;
  thumbnailUrl: string;
}

/** A picture or a video, of a product or of a review. */
export type MediaAsset = ImageAsset | VideoAsset;

export const isVideo = (asset: MediaAsset): asset is VideoAsset => 'videoUri' in asset;
