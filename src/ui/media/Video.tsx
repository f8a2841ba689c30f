import { hasUnsafeScheme } from '@/core/texts/urlUtils';
import { scale } from '../base/scale';
import { StreamVideo, type StreamVideoProps } from './StreamVideo';
import { VideoFailure } from './VideoFailure';
import { YouTubePlayer } from './YouTubePlayer';

const defaultHeight = scale(200);

const streamSources = ['url', 'hls', 'tvpage'];

interface Props extends StreamVideoProps {
  youTubeVideoHeight?: number;
  youTubeVideoWidth?: number;
}

/** Plays one video of a content page or a product. A YouTube video responds only to its own controls. */
export function Video({ youTubeVideoHeight = defaultHeight, youTubeVideoWidth, ...props }: Props) {
  const { video, selected = true, style } = props;
  // The descriptor comes unchecked from the server.
  const hasData = typeof video.data === 'string' && video.data !== '' && !hasUnsafeScheme(video.data);
  if (hasData && video.source === 'youtube') {
    return (
      <YouTubePlayer
        videoId={video.data}
        height={youTubeVideoHeight}
        width={youTubeVideoWidth}
        selected={selected}
      />
    );
  }
  if (hasData && streamSources.includes(video.source)) return <StreamVideo key={video.data} {...props} />;
  return <VideoFailure style={style} />;
}
