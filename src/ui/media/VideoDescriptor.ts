export interface VideoDescriptor {
  source: 'youtube' | 'url' | 'hls' | 'tvpage';
  /** The video's id for "youtube", otherwise its address. */
  data: string;
  /** The poster, shown until playback starts. */
  thumbnailUrl?: string;
}

export interface PlaybackCallbacks {
  onPlay?: () => void;
  onPause?: () => void;
  /** The time is in seconds. */
  onProgress?: (event: { currentTime: number }) => void;
  onEnd?: () => void;
}
