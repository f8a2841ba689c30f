import { useState } from 'react';
import { View } from 'react-native';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { MaskedCameraView } from '../screen/MaskedCameraView';
import { useCamera } from '../screen/useCamera';
import { Shelf } from './Shelf';

const text = { padding: 24, fontSize: 16, textAlign: 'center', color: palette.pure } as const;

export function Camera() {
  const { cameraRef, isCameraUseAllowed, onCameraStatusChange } = useCamera();
  const [seen, setSeen] = useState('');
  return (
    <Shelf title={`MaskedCameraView: ${isCameraUseAllowed ? 'ready' : 'not ready'}, saw "${seen}"`}>
      <View style={{ height: 620, marginHorizontal: -16, backgroundColor: palette.orvaneBlack }}>
        <MaskedCameraView
          ref={cameraRef}
          onStatusChange={onCameraStatusChange}
          onBarcodesDetected={({ barcodes }) => setSeen(barcodes.map(({ data }) => data).join())}
          cameraHeight={{ height: scale(268) }}
          upperComponent={
            <ScaledText style={text}>
              Line up the barcode inside the white box and keep the phone steady.
            </ScaledText>
          }
          bottomComponent={<ScaledText style={text}>You may find it on the back of the package.</ScaledText>}
        />
      </View>
    </Shelf>
  );
}
