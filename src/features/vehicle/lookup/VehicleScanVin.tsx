import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { getScreenHeight } from '@/ui/base/screenUtils';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { ActionButton } from '@/ui/controls/ActionButton';
import { Icon } from '@/ui/controls/Icon';
import { BarcodeIcon, QRCodeIcon } from '@/ui/icons/scanIcons';
import { MaskedCameraView } from '@/ui/screen/MaskedCameraView';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { useCamera } from '@/ui/screen/useCamera';
import { VehicleWizardHeader } from '../wizard/VehicleWizardHeader';
import { findVinInBarcodes, findVinInText } from './vin';

/** Reads a VIN with the camera and opens the search for it. */
export function VehicleScanVin() {
  const { oldVehicleId } = useRouteParams('VehicleScanVin');
  const { isFocused } = useNavigation();
  const { cameraRef, isCameraUseAllowed, onCameraStatusChange } = useCamera();
  const buttonOffset = getButtonBottomOffset(useFontSizeScaleFactor());
  // On a short screen larger text would run beneath the button.
  const maxTextScale = getScreenHeight() < scale(780) ? 1.15 : undefined;
  const openSearch = (vin?: string) =>
    NavigationService.navigate(Routes.VehicleSearchByVin({ vin, oldVehicleId }));
  // The camera keeps scanning beneath the search that it has opened.
  const onRead = (vin: string | undefined) => {
    if (vin && isFocused()) openSearch(vin);
  };
  return (
    <ScreenLayout
      header={<VehicleWizardHeader isEditingVehicle={!!oldVehicleId} />}
      style={{ container: isCameraUseAllowed ? styles.screen : styles.darkScreen }}
    >
      <MaskedCameraView
        ref={cameraRef}
        onStatusChange={onCameraStatusChange}
        onBarcodesDetected={({ barcodes }) => onRead(findVinInBarcodes(barcodes))}
        onTextRecognized={({ textBlocks }) => onRead(findVinInText(textBlocks))}
        upperComponent={
          <View style={styles.instructions}>
            <View style={styles.icons}>
              <Icon Image={BarcodeIcon} imageSize={scale(40)} color={palette.pure} />
              <Icon Image={QRCodeIcon} imageSize={scale(40)} color={palette.pure} />
            </View>
            <ScaledText maxFontSizeScaleFactor={maxTextScale} style={styles.text}>
              Line up the barcode or QR code inside the white box and keep the phone steady.
            </ScaledText>
          </View>
        }
        bottomComponent={
          <ScaledText maxFontSizeScaleFactor={maxTextScale} style={[styles.instructions, styles.text]}>
            You may find the VIN on the front of the dashboard on the driver's side or on the driver's side
            door pillar.
          </ScaledText>
        }
      />
      <ActionButton onPress={() => openSearch()} containerStyle={[styles.button, { bottom: buttonOffset }]}>
        Enter VIN Manually
      </ActionButton>
    </ScreenLayout>
  );
}

/** Larger text above the button leaves it less room. */
const getButtonBottomOffset = (fontSizeScaleFactor: number) => {
  if (fontSizeScaleFactor <= 1) return scale(50);
  return fontSizeScaleFactor <= 1.25 ? scale(32) : scale(16);
};

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.pure },
  darkScreen: { backgroundColor: palette.orvaneVoid },
  instructions: { paddingVertical: scale(16), paddingHorizontal: scale(24) },
  icons: { flexDirection: 'row', justifyContent: 'center', gap: scale(24), marginBottom: scale(12) },
  text: { ...typography.body, textAlign: 'center', color: palette.pure },
  button: { position: 'absolute', left: scale(16), right: scale(16) },
});
