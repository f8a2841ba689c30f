import { useEffect, useRef, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { hideNavigationBar } from '@/platform/system/hideNavigationBar';
import { palette } from '../base/palette';
import { RemoteImage } from '../display/RemoteImage';
import { FullScreenModal } from '../modals/FullScreenModal';
import { FullscreenButton } from './FullscreenButton';
import type { PlaybackCallbacks, VideoDescriptor } from './VideoDescriptor';
import { VideoPlayer, type VideoPlayerHandle } from './VideoPlayer';

/** Playback rewinds this far, because the user misses a moment while the player changes. */
const REPEATED_SECONDS = 1;

interface Props extends PlaybackCallbacks {
  video: VideoDescriptor;
  paused: boolean;
  isFullScreenEnabled: boolean;
  /** Where the inline player stopped. */
  currentSeekTimeInSeconds: number;
  /** Receives the position at which the inline player should resume. */
  onExit: (seconds: number) => void;
  onHidden: () => void;
}

/** Full screen on Android: a modal with a second player for the same video. Remount it for each showing. */
export function FullscreenVideo({
  video,
  paused,
  isFullScreenEnabled,
  currentSeekTimeInSeconds,
  onExit,
  onHidden,
  onEnd,
  ...callbacks
}: Props) {
  const player = useRef<VideoPlayerHandle | null>(null);
  const [hasLoaded, setHasLoaded] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  useEffect(() => (isFullScreenEnabled ? hideNavigationBar() : undefined), [isFullScreenEnabled]);
  const isLoading = !hasLoaded && !hasFailed;

  const resume = () => {
    player.current?.seek(Math.max(0, currentSeekTimeInSeconds - REPEATED_SECONDS));
    setHasLoaded(true);
  };
  const rewind = () => {
    onEnd?.();
    player.current?.seek(0);
  };
  const exit = () =>
    onExit(hasLoaded && player.current ? player.current.getCurrentTime() : currentSeekTimeInSeconds);

  return (
    <>
      {/* Outside the modal: Android copies the bars of the app's window when it opens a modal's. */}
      {isFullScreenEnabled && <StatusBar hidden />}
      <FullScreenModal
        isVisible={isFullScreenEnabled}
        accessibilityLabel="Video"
        animationIn="zoomIn"
        animationOut="zoomOut"
        backdropColor={palette.black}
        onBackButtonPress={exit}
        onModalHide={onHidden}
        style={styles.modal}
      >
        <View style={styles.stage}>
          <VideoPlayer
            {...callbacks}
            ref={player}
            uri={video.data}
            paused={paused || !hasLoaded || !isFullScreenEnabled}
            onLoad={resume}
            onError={() => setHasFailed(true)}
            onEnd={rewind}
          />
          {isLoading && <RemoteImage uri={video.thumbnailUrl} style={StyleSheet.absoluteFill} />}
          <FullscreenButton isFullScreen disabled={isLoading} onPress={exit} />
        </View>
      </FullScreenModal>
    </>
  );
}

const styles = StyleSheet.create({ modal: { backgroundColor: palette.black }, stage: { flex: 1 } });
