import { renderHook } from '@testing-library/react-native';
import { CyberSourceService } from './CyberSourceService';
import { useCyberSourceDoProfilePromise } from './useCyberSourceDoProfilePromise';

test('the device is profiled once for each order', async () => {
  const profile = jest
    .spyOn(CyberSourceService, 'doProfileRequest')
    .mockImplementation(async (orderId) => `shop${orderId}`);
  const { result, rerender } = renderHook(useCyberSourceDoProfilePromise, { initialProps: '' });
  await expect(result.current).resolves.toBeUndefined();

  for (const orderId of ['17', '17', '', '18']) rerender(orderId);
  expect(profile.mock.calls).toEqual([['17'], ['18']]);
  await expect(result.current).resolves.toBe('shop18');
});
