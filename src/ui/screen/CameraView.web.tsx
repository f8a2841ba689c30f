import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { previewCamera } from '@/platform/device/previewCamera.web';
import { FontWeight, getFontFamily } from '../base/fontFaces';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';
import { ActionButton } from '../controls/ActionButton';
import type { CameraViewProps } from './CameraView';
import { useCameraStatus } from './useCameraStatus';

/**
 * The preview's camera: text typed or pasted into it is reported as a code and as printed text. Its
 * permission can be denied too.
 */
export function CameraView({
  ref,
  style,
  children,
  onStatusChange,
  onBarcodesDetected,
  onTextRecognized,
  notAuthorizedView,
  pendingAuthorizationView,
}: CameraViewProps) {
  const { cameraStatus, refreshAuthorizationStatus } = useCameraStatus(ref, onStatusChange);
  const [code, setCode] = useState('');
  const permit = (isPermitted: boolean) => {
    previewCamera.permission = isPermitted ? 'granted' : 'blocked';
    refreshAuthorizationStatus();
  };
  const scan = () => {
    if (!code) return;
    onBarcodesDetected?.({ barcodes: [{ data: code, format: 'QR_CODE' }] });
    onTextRecognized?.({ textBlocks: [{ lines: [{ elements: [{ value: code }] }] }] });
  };
  const isReady = cameraStatus === 'READY';
  return (
    <View style={[styles.view, style]}>
      {cameraStatus === 'PENDING_AUTHORIZATION' && pendingAuthorizationView}
      {cameraStatus === 'NOT_AUTHORIZED' && notAuthorizedView}
      {isReady && children}
      <View style={styles.panel}>
        {isReady && (
          <TextInput
            accessibilityLabel="Code"
            placeholder="Type or paste a code"
            placeholderTextColor={palette.lighterVoid}
            value={code}
            onChangeText={setCode}
            onSubmitEditing={scan}
            style={styles.input}
          />
        )}
        <View style={styles.buttons}>
          {isReady && (
            <ActionButton {...small} onPress={scan} disabled={!code}>
              Scan
            </ActionButton>
          )}
          <ActionButton {...small} color="secondary" onPress={() => permit(!isReady)}>
            {isReady ? 'No permission' : 'Allow camera'}
          </ActionButton>
        </View>
        <ScaledText maxFontSizeScaleFactor={1} style={styles.note}>
          The preview has no camera
        </ScaledText>
      </View>
    </View>
  );
}

// The frame of the camera doesn't grow with the user's text size.
const small = { maxFontSizeScaleFactor: 1, containerStyle: { flex: 1 } };

const styles = StyleSheet.create({
  view: { alignItems: 'center', justifyContent: 'center', backgroundColor: palette.neutralGray },
  panel: { position: 'absolute', width: scale(312), gap: scale(8) },
  input: {
    ...typography.label,
    height: scale(48),
    paddingHorizontal: scale(16),
    borderWidth: scale(1),
    borderColor: palette.lightVoid,
    borderRadius: scale(8),
    fontFamily: getFontFamily({ fontWeight: FontWeight.Medium }),
    color: palette.pure,
  },
  buttons: { flexDirection: 'row', gap: scale(8) },
  note: { ...typography.caption, textAlign: 'center', color: palette.lighterVoid },
});
