import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { asText } from '@/core/texts/asText';
import { scale } from '@/ui/base/scale';
import { CardLayout } from '@/ui/controls/CardLayout';
import { borderRadius } from '@/ui/controls/CardLayout.styles';
import { Touchable } from '@/ui/controls/Touchable';
import { usePlayback } from '@/ui/media/usePlayback';
import { Video } from '@/ui/media/Video';
import type { ContentProps } from '../common/ContentProps';
import { Header } from './Header';

const height = scale(192);

/** A video with a caption. A press on either starts it. */
export function DynamicVideo({ source, data, thumbnailUrl, header, subHeader }: ContentProps<'video'>) {
  const playback = usePlayback();
  const video = useMemo(
    () => ({ source, data, thumbnailUrl: asText(thumbnailUrl) }),
    [source, data, thumbnailUrl],
  );
  return (
    <CardLayout>
      <View style={styles.block}>
        <Video {...playback} video={video} youTubeVideoHeight={height} style={styles.block} />
      </View>
      {/* Not around the player too: it would take the touches meant for the player's controls. */}
      <Touchable accessible={false} disabled={source === 'youtube'} onPress={playback.onPlay}>
        <Header header={header} subHeader={subHeader} />
      </Touchable>
    </CardLayout>
  );
}

const styles = StyleSheet.create({ block: { height, overflow: 'hidden', borderRadius } });
