import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { palette } from '../base/palette';
import { scale } from '../base/scale';
import { CustomHeader } from './CustomHeader';
import { Loading } from './Loading';
import { MaskedCameraView } from './MaskedCameraView';
import { ScreenLayout } from './ScreenLayout';
import type { CodeScanner } from './useCodeScanner';

interface Props {
  title: string;
  scanner: CodeScanner;
  /** Replaces going back one screen. */
  onBack?: () => void;
  /** Replaces the camera with a spinner. */
  isLoading?: boolean;
  loadingMessage?: string;
  popup?: ReactNode;
}

/** The screen of a scanner: a header above the camera and its clear window. */
export function CodeScannerLayout({
  title,
  scanner,
  onBack,
  isLoading = false,
  loadingMessage,
  popup,
}: Props) {
  return (
    <ScreenLayout
      header={<CustomHeader title={title} centerTitle onBackButtonPress={onBack} />}
      popup={popup}
      style={{ container: scanner.isCameraUseAllowed ? styles.screen : styles.darkScreen }}
    >
      <Loading isLoading={isLoading} message={loadingMessage}>
        <MaskedCameraView
          ref={scanner.cameraRef}
          onStatusChange={scanner.onCameraStatusChange}
          onBarcodesDetected={scanner.onBarcodesDetected}
          cameraHeight={styles.window}
        />
      </Loading>
    </ScreenLayout>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.pure },
  darkScreen: { backgroundColor: palette.orvaneBlack },
  window: { height: scale(268) },
});
