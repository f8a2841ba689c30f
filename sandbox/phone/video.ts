import { useVideoPlayer as useExpoVideoPlayer } from 'expo-video';
import { routeSource } from './addresses';

export { VideoView } from 'expo-video';

export const useVideoPlayer: typeof useExpoVideoPlayer = (source, ...rest) =>
  useExpoVideoPlayer(routeSource(source), ...rest);
