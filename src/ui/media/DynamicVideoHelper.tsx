import { StyleSheet, View } from 'react-native';
import { scale } from '../base/scale';
import { usePlayback } from './usePlayback';
import { Video } from './Video';
import type { VideoDescriptor } from './VideoDescriptor';

const height = scale(192);

/** The video block of a content card. It keeps its height while Android has removed a YouTube player. */
export function DynamicVideoHelper(video: Pick<VideoDescriptor, 'source' | 'data'>) {
  const playback = usePlayback();
  return (
    <View style={styles.block}>
      <Video {...playback} video={video} youTubeVideoHeight={height} style={styles.block} />
    </View>
  );
}

const styles = StyleSheet.create({ block: { height } });
