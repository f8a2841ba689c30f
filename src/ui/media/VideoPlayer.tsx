import { useEventListener } from 'expo';
import { useVideoPlayer, VideoView } from 'expo-video';
import { type Ref, useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { logger } from '@/core/api/logger';
import { phoneOS } from '@/platform/device/phone';
import type { PlaybackCallbacks } from './VideoDescriptor';
import { VideoFailure } from './VideoFailure';

const PROGRESS_INTERVAL_SECONDS = 0.25;

/** Android's own full screen is another activity, which the app would take for leaving it: see `FullscreenVideo`. */
const fullscreenOptions = { enable: phoneOS === 'ios' };

export interface VideoPlayerHandle {
  getCurrentTime: () => number;
  seek: (seconds: number) => void;
}

interface Props extends PlaybackCallbacks {
  ref: Ref<VideoPlayerHandle>;
  uri: string;
  paused: boolean;
  withControls?: boolean;
  /** Called once, when the video is ready to play and seek. */
  onLoad?: () => void;
  onError?: () => void;
}

/**
 * The phone's player for a file or stream, filling its parent. `onPlay` and `onPause` report only what the user did
 * with its controls. By the library's defaults it ignores the silent switch and keeps the display awake while playing.
 */
export function VideoPlayer({
  ref,
  uri,
  paused,
  withControls = true,
  onPlay,
  onPause,
  onProgress,
  onEnd,
  onLoad,
  onError,
}: Props) {
  const player = useVideoPlayer(uri);
  const [hasFailed, setHasFailed] = useState(false);
  const hasLoaded = useRef<boolean>(false);
  // The last state sent to or reported by the player. An event that matches it only echoes a command.
  const isPaused = useRef<boolean>(true);

  useImperativeHandle(ref, () => ({
    getCurrentTime: () => player.currentTime,
    seek: (seconds) => {
      player.currentTime = seconds;
    },
  }));

  useEffect(() => {
    if (paused === isPaused.current) return;
    isPaused.current = paused;
    if (paused) player.pause();
    else player.play();
  }, [player, paused]);

  // A layout effect: on unmount its cleanup runs before the player is released.
  useLayoutEffect(() => {
    if (paused) return undefined;
    player.timeUpdateEventInterval = PROGRESS_INTERVAL_SECONDS;
    return () => {
      player.timeUpdateEventInterval = 0;
    };
  }, [player, paused]);

  useEventListener(player, 'playingChange', ({ isPlaying }) => {
    // Phones also report "not playing" while they buffer.
    const isBuffering = !isPlaying && player.status === 'loading';
    if (isBuffering || isPaused.current === !isPlaying) return;
    isPaused.current = !isPlaying;
    (isPlaying ? onPlay : onPause)?.();
  });
  useEventListener(player, 'timeUpdate', ({ currentTime }) => onProgress?.({ currentTime }));
  useEventListener(player, 'playToEnd', () => {
    // Android would start again as soon as the video is rewound.
    isPaused.current = true;
    player.pause();
    onEnd?.();
  });
  useEventListener(player, 'statusChange', ({ status, error }) => {
    setHasFailed(status === 'error');
    if (status === 'error') {
      logger.warn('Error playing a video', { uri, reason: error?.message });
      onError?.();
    }
    if (status !== 'readyToPlay' || hasLoaded.current) return;
    hasLoaded.current = true;
    onLoad?.();
  });

  if (hasFailed) return <VideoFailure style={styles.fill} />;
  return (
    <VideoView
      testID="video"
      player={player}
      contentFit="contain"
      nativeControls={withControls}
      fullscreenOptions={fullscreenOptions}
      // A surface view ignores rounded corners and the animations of screens and modals.
      surfaceType="textureView"
      playsInline
      style={styles.fill}
    />
  );
}

const styles = StyleSheet.create({ fill: { width: '100%', height: '100%' } });
