import { loggedMessages } from '@test/log';
import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { CameraView as NativeCamera } from 'expo-camera';
import { AppState, type AppStateStatus } from 'react-native';
import { ToastService } from '@/core/toasts/ToastService';
import { type PermissionStatus, permissions } from '@/platform/device/permissions';
import { showAlert } from '@/platform/system/alert';
import { linking } from '@/platform/system/linking';
import { ScaledText } from '../base/ScaledText';
import { CameraView } from './CameraView';
import { MaskedCameraView } from './MaskedCameraView';
import { useCamera } from './useCamera';

jest.mock('@/platform/system/alert', () => ({ showAlert: jest.fn() }));

let permission: PermissionStatus;
let changeAppState: (state: AppStateStatus) => void;
const onBarcodesDetected = jest.fn();
const onClose = jest.fn();
const onChange = jest.fn();

beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(permissions, 'check').mockImplementation(async () => permission);
  jest.spyOn(permissions, 'request').mockImplementation(async () => permission);
  jest.spyOn(linking, 'openSettings').mockResolvedValue();
  AppState.currentState = 'active';
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    changeAppState = listener as typeof changeAppState;
    return { remove() {} } as ReturnType<typeof AppState.addEventListener>;
  });
});

const Scanner = () => {
  const { cameraRef, isCameraUseAllowed, onCameraStatusChange } = useCamera({ onClose, onChange });
  return (
    <>
      <ScaledText>{isCameraUseAllowed ? 'Ready' : 'Not ready'}</ScaledText>
      <MaskedCameraView
        ref={cameraRef}
        onStatusChange={onCameraStatusChange}
        onBarcodesDetected={onBarcodesDetected}
      />
    </>
  );
};

const open = async () => {
  const rendered = render(<Scanner />);
  await act(async () => {});
  return rendered;
};
const returnToApp = () =>
  act(async () => {
    changeAppState('background');
    changeAppState('active');
  });
const camera = () => screen.UNSAFE_getByType(NativeCamera);

it('reports the codes that the camera sees together, each once', async () => {
  jest.useFakeTimers();
  permission = 'granted';
  await open();
  expect(screen.getByText('Ready')).toBeVisible();
  const see = (...codes: string[]) => {
    for (const data of codes) camera().props.onBarcodeScanned({ data, type: 'upc_a' });
    act(() => jest.advanceTimersByTime(200));
  };
  const [one, other] = ['036000291452', '020889430380'];
  see(one, other, one, other);
  see(one, one);
  see();
  const upc = (data: string) => ({ data, format: 'UPC_A' });
  expect(onBarcodesDetected.mock.calls).toEqual([
    [{ barcodes: [upc(one), upc(other)] }],
    [{ barcodes: [upc(one)] }],
  ]);
});

it('reads text only once the camera is ready', async () => {
  jest.useFakeTimers();
  permission = 'granted';
  const takePicture = jest
    .spyOn(NativeCamera.prototype, 'takePictureAsync')
    .mockReturnValue(new Promise(() => {}));
  render(<CameraView onTextRecognized={() => {}} />);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(takePicture).not.toHaveBeenCalled();
  fireEvent(camera(), 'cameraReady');
  expect(takePicture).toHaveBeenCalledTimes(1);
});

it('says when the camera does not start', async () => {
  permission = 'granted';
  await open();
  fireEvent(camera(), 'mountError', { message: 'In use by another app' });
  expect(ToastService.activeToast?.message).toMatch('The camera could not be started.');
  expect(loggedMessages('warn')).toContain('The camera could not be started');
});

it('says when the camera may not be used, and looks again after the settings', async () => {
  permission = 'blocked';
  await open();
  expect(screen.getByText('Not ready')).toBeVisible();
  const [title, message, [close, change] = []] = jest.mocked(showAlert).mock.calls[0] ?? [];
  expect([title, message]).toEqual(['Camera use restricted', 'You can change this in Settings.']);

  const calls = () =>
    [onClose, onChange, linking.openSettings].map((spy) => jest.mocked(spy).mock.calls.length);
  expect(close?.text).toBe('Close');
  close?.onPress?.();
  expect(calls()).toEqual([1, 0, 0]);
  expect(change?.text).toBe('Change');
  change?.onPress?.();
  expect(calls()).toEqual([1, 1, 1]);

  // Nothing has changed, so the alert doesn't show again.
  await returnToApp();
  expect(showAlert).toHaveBeenCalledTimes(1);

  permission = 'granted';
  await returnToApp();
  expect(screen.getByText('Ready')).toBeVisible();
});

it('puts the torch out when the screen is left', async () => {
  permission = 'granted';
  const { navigation } = await open();
  fireEvent.press(screen.getByRole('button', { name: 'Flash' }));
  expect(camera().props.enableTorch).toBe(true);

  act(() => navigation.navigate('Search'));
  // The phone has one camera, which the next screen may want.
  expect(screen.UNSAFE_queryByType(NativeCamera)).toBeNull();
  act(() => navigation.goBack());
  expect(camera().props.enableTorch).toBe(false);
});
