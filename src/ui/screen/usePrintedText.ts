import type { CameraView } from 'expo-camera';
import { type RefObject, useEffect } from 'react';
import { catchError, defer, EMPTY, from, repeat, switchMap, timeout } from 'rxjs';
import { logger } from '@/core/api/logger';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { readPrintedText, type TextBlock } from '@/platform/device/readPrintedText';

const PAUSE = 500;
/** A camera that is interrupted while it takes a picture may never answer. */
const TIME_LIMIT = 5000;

/** While enabled, takes pictures continuously and reports the text in each. */
export function usePrintedText(
  camera: RefObject<Pick<CameraView, 'takePictureAsync'> | null>,
  isOn: boolean,
  onTextRecognized?: (event: { textBlocks: TextBlock[] }) => void,
) {
  const report = useStableCallback((textBlocks: TextBlock[]) => onTextRecognized?.({ textBlocks }));
  const isReading = isOn && !!onTextRecognized;
  useEffect(() => {
    if (!isReading) return;
    const picture$ = defer(() =>
      from(camera.current?.takePictureAsync({ quality: 0.5, shutterSound: false }) ?? EMPTY),
    );
    const reading = picture$
      .pipe(
        switchMap(({ uri }) => readPrintedText(uri)),
        timeout(TIME_LIMIT),
        catchError((failure) => {
          logger.warn('Could not read the text in the camera image', failure);
          return EMPTY;
        }),
        repeat({ delay: PAUSE }),
      )
      .subscribe(report);
    return () => reading.unsubscribe();
  }, [camera, isReading]);
}
