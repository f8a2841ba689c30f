import { act, fireEvent, screen } from '@testing-library/react-native';
import { CameraView as NativeCamera } from 'expo-camera';
import { Routes } from '@/core/navigation/Routes';
import { permissions } from '@/platform/device/permissions';
import { openVehicleScreen } from '../wizard/vehicleFlowFixture';
import { VehicleScanVin } from './VehicleScanVin';

const vin = '1HGCR2F84EA012344';

async function openScanner() {
  jest.useFakeTimers();
  jest.spyOn(permissions, 'check').mockResolvedValue('granted');
  const opened = openVehicleScreen(VehicleScanVin, Routes.VehicleScanVin({ oldVehicleId: '1' }));
  await act(async () => {});
  const scan = (data: string) => {
    fireEvent(screen.UNSAFE_getByType(NativeCamera), 'barcodeScanned', { data, type: 'code39' });
    act(() => jest.advanceTimersByTime(200));
  };
  return { ...opened, scan };
}

it('opens the search for the VIN that it reads, and reads on when the user comes back', async () => {
  const { scan, getScreen, goBack } = await openScanner();
  scan('123');
  expect(getScreen().name).toBe('VehicleScanVin');
  for (const read of [vin, '1FTFW1ET9DFC10312']) {
    scan(read);
    expect(getScreen()).toEqual({ name: 'VehicleSearchByVin', params: { vin: read, oldVehicleId: '1' } });
    goBack();
  }
});

it('lets the user type the VIN instead', async () => {
  const { getScreen } = await openScanner();
  fireEvent.press(screen.getByRole('button', { name: 'Enter VIN Manually' }));
  expect(getScreen()).toEqual({ name: 'VehicleSearchByVin', params: { oldVehicleId: '1' } });
});
