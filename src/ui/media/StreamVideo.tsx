import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { phoneOS } from '@/platform/device/phone';
import { palette } from '../base/palette';
import { scale } from '../base/scale';
import { Touchable } from '../controls/Touchable';
import { RemoteImage } from '../display/RemoteImage';
import { FullscreenButton } from './FullscreenButton';
import { FullscreenVideo } from './FullscreenVideo';
import { PlayMark } from './PlayMark';
import type { PlaybackCallbacks, VideoDescriptor } from './VideoDescriptor';
import { VideoPlayer, type VideoPlayerHandle } from './VideoPlayer';

export interface StreamVideoProps extends PlaybackCallbacks {
  video: VideoDescriptor;
  /** Must set the player's size. */
  style?: StyleProp<ViewStyle>;
  /** False for a slide that isn't the shown one, which pauses the video. */
  selected?: boolean;
  /** Until it is true, only the poster shows and nothing is loaded. */
  videoStarted?: boolean;
  /** Applied whenever it changes. In between, the player's controls decide. */
  paused?: boolean;
}

/** A video file or stream: its poster until the first play, then the player with controls. */
export function StreamVideo({
  video,
  style,
  selected = true,
  videoStarted = false,
  paused = false,
  onPlay,
  onPause,
  onProgress,
  onEnd,
}: StreamVideoProps) {
  const player = useRef<VideoPlayerHandle | null>(null);
  const [isPaused, setIsPaused] = useHeldPause(paused, selected);
  const [hasPlayed, setHasPlayed] = useState(false);
  if (videoStarted && !isPaused && !hasPlayed) setHasPlayed(true);
  const [hasFailed, setHasFailed] = useState(false);
  const [attempt, setAttempt] = useState(0);
  // Stays set while the modal closes.
  const [fullScreen, setFullScreen] = useState<{ isEnabled: boolean; from: number } | undefined>();

  const play = () => {
    if (hasFailed) setAttempt(attempt + 1);
    setHasFailed(false);
    setIsPaused(false);
    onPlay?.();
  };
  const pause = () => {
    setIsPaused(true);
    onPause?.();
  };
  const end = () => {
    onEnd?.();
    pause();
    player.current?.seek(0);
  };
  const callbacks = { onPlay: play, onPause: pause, onProgress, onEnd: end };

  const enterFullScreen = () =>
    setFullScreen({ isEnabled: true, from: player.current?.getCurrentTime() ?? 0 });
  const exitFullScreen = (seconds: number) => {
    player.current?.seek(seconds);
    setFullScreen({ isEnabled: false, from: seconds });
  };

  return (
    <View style={[styles.box, style]}>
      {videoStarted && (
        <VideoPlayer
          {...callbacks}
          key={attempt}
          ref={player}
          uri={video.data}
          paused={isPaused || !!fullScreen?.isEnabled}
          withControls={hasPlayed}
          onError={() => setHasFailed(true)}
        />
      )}
      {!hasPlayed && (
        <Touchable accessibilityLabel="Play Video" activeOpacity={0.9} onPress={play} style={styles.poster}>
          <RemoteImage uri={video.thumbnailUrl} style={StyleSheet.absoluteFill} />
          <PlayMark size={scale(56)} />
        </Touchable>
      )}
      {hasPlayed && !hasFailed && phoneOS === 'android' && <FullscreenButton onPress={enterFullScreen} />}
      {fullScreen && (
        <FullscreenVideo
          {...callbacks}
          video={video}
          paused={isPaused}
          isFullScreenEnabled={fullScreen.isEnabled}
          currentSeekTimeInSeconds={fullScreen.from}
          onExit={exitFullScreen}
          onHidden={() => setFullScreen(undefined)}
        />
      )}
    </View>
  );
}

/** Whether the video is paused: by the caller, by the user, or because it went out of view. */
function useHeldPause(paused: boolean, selected: boolean) {
  const navigation = useNavigation();
  const [isPaused, setIsPaused] = useState(paused);
  useEffect(() => setIsPaused(paused), [paused]);
  useEffect(() => {
    if (!selected) setIsPaused(true);
  }, [selected]);
  useEffect(() => navigation.addListener('blur', () => setIsPaused(true)), [navigation]);
  return [isPaused, setIsPaused] as const;
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden', backgroundColor: palette.black },
  poster: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
