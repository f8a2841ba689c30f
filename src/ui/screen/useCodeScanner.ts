import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { useStableCallback } from '@/core/streams/useStableCallback';
import type { Barcode } from './CameraView';
import { useCamera } from './useCamera';
import { useScreenFocusEffect } from './useScreenFocusEffect';

const SCAN_TIMEOUT = 15_000;

interface CodeScannerOptions {
  /** Which codes count; the camera keeps looking past the others. All by default. */
  pattern?: RegExp;
  isDisabled?: boolean;
  onCode: (code: string) => void;
  /** No code was read in 15 seconds of scanning. */
  onTimeout: () => void;
  restrictedCameraHandlers?: Parameters<typeof useCamera>[0];
}

export type CodeScanner = ReturnType<typeof useCodeScanner>;

/**
 * Reads one code at a time for a `CodeScannerLayout`. It scans while the camera is ready and the screen has focus,
 * and stops after a code or a timeout until `scanAgain` is called or the screen regains focus.
 */
export function useCodeScanner({
  pattern,
  isDisabled = false,
  onCode,
  onTimeout,
  restrictedCameraHandlers,
}: CodeScannerOptions) {
  const camera = useCamera(restrictedCameraHandlers);
  const isFocused = useIsFocused();

  const [isStopped, setIsStopped] = useState(false);
  // The camera reports a code with every frame, sooner than the next render.
  const isStoppedNow = useRef<boolean>(false);
  const setStopped = useCallback((value: boolean) => {
    isStoppedNow.current = value;
    setIsStopped(value);
  }, []);
  const scanAgain = useCallback(() => setStopped(false), [setStopped]);
  useScreenFocusEffect(scanAgain);

  const isScanning = camera.isCameraUseAllowed && isFocused && !isDisabled && !isStopped;

  const reportTimeout = useStableCallback(onTimeout);
  useEffect(() => {
    if (!isScanning) return;
    const timer = setTimeout(() => {
      setStopped(true);
      reportTimeout();
    }, SCAN_TIMEOUT);
    return () => clearTimeout(timer);
  }, [isScanning, setStopped]);

  const onBarcodesDetected = ({ barcodes: [barcode, ...others] }: { barcodes: Barcode[] }) => {
    // With several codes in view there is no telling which one is meant.
    if (!isScanning || isStoppedNow.current || !barcode || others.length > 0) return;
    if (pattern && !pattern.test(barcode.data)) return;
    setStopped(true);
    onCode(barcode.data);
  };

  return { ...camera, onBarcodesDetected, scanAgain };
}
