import { useCallback, useState } from 'react';
import { StyleSheet } from 'react-native';
import { palette } from '../base/palette';
import { scale } from '../base/scale';
import { Icon } from '../controls/Icon';
import { IconButton } from '../controls/IconButton';
import { GrayFlashIcon, YellowFlashIcon } from '../icons/scanIcons';
import { CameraView, type CameraViewProps } from './CameraView';
import { useScreenFocusEffect } from './useScreenFocusEffect';

/** The camera with a torch button. The torch turns off when the user leaves the screen. */
export function FlashCameraView({ style, ...rest }: CameraViewProps) {
  const [torchMode, setTorchMode] = useState<'torch' | 'off'>('off');
  const isOn = torchMode === 'torch';
  useScreenFocusEffect(useCallback(() => () => setTorchMode('off'), []));
  return (
    <>
      <IconButton
        accessibilityLabel="Flash"
        onPress={() => setTorchMode(isOn ? 'off' : 'torch')}
        Icon={
          isOn ? (
            <Icon Image={YellowFlashIcon} imageSize={scale(35)} />
          ) : (
            <Icon Image={GrayFlashIcon} imageSize={scale(35)} color={palette.lightVoid} />
          )
        }
        style={[styles.torch, !isOn && styles.off]}
      />
      <CameraView torchMode={torchMode} {...rest} style={[styles.camera, style]} />
    </>
  );
}

const styles = StyleSheet.create({
  torch: {
    position: 'absolute',
    zIndex: 1,
    top: scale(25),
    right: scale(16),
    width: scale(46),
    height: scale(46),
    borderRadius: scale(3),
  },
  // biome-ignore lint/plugin: no other place has this grey
  off: { backgroundColor: '#C4C4C4' },
  camera: { zIndex: 0, flex: 1 },
});
