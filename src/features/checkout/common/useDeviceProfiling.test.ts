import { renderHook } from '@testing-library/react-native';
import { CyberSourceService } from './CyberSourceService';
import { useDeviceProfiling } from './useDeviceProfiling';

test('the device is profiled once for each order', () => {
  const profile = jest
    .spyOn(CyberSourceService, 'doProfileRequest')
    .mockImplementation(async (orderId) => `shop${orderId}`);
  const { rerender } = renderHook(useDeviceProfiling, { initialProps: '' });
  for (const orderId of ['17', '17', '', '18']) rerender(orderId);
  expect(profile.mock.calls).toEqual([['17'], ['18']]);
});
