import { loggedMessages } from '@test/log';
import { act, renderHook } from '@testing-library/react-native';
import { readPrintedText } from '@/platform/device/readPrintedText';
import { usePrintedText } from './usePrintedText';

jest.mock('@/platform/device/readPrintedText', () => ({ readPrintedText: jest.fn() }));

const word = (value: string) => [{ lines: [{ elements: [{ value }] }] }];
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

it('reports the text of each picture, continues after a failure or without an answer, and stops with the camera', async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  jest
    .mocked(readPrintedText)
    .mockResolvedValueOnce(word('1HGCR2F3'))
    .mockRejectedValueOnce(new Error('blurred'))
    .mockResolvedValue(word('XEA'));
  const takePictureAsync = jest.fn().mockResolvedValue({ uri: 'file:///picture.jpg' });
  const onTextRecognized = jest.fn();
  const { rerender } = renderHook(
    ({ isOn }: { isOn: boolean }) =>
      usePrintedText({ current: { takePictureAsync } }, isOn, onTextRecognized),
    { initialProps: { isOn: false } },
  );
  await pass(2000);
  expect(takePictureAsync).not.toHaveBeenCalled();

  rerender({ isOn: true });
  await pass(1100);
  expect(onTextRecognized.mock.calls).toEqual([
    [{ textBlocks: word('1HGCR2F3') }],
    [{ textBlocks: word('XEA') }],
  ]);
  expect(loggedMessages('warn')).toHaveLength(1);

  takePictureAsync.mockReturnValueOnce(new Promise(() => {}));
  await pass(500);
  expect(takePictureAsync).toHaveBeenCalledTimes(4);
  await pass(5500);
  expect(takePictureAsync).toHaveBeenCalledTimes(5);

  rerender({ isOn: false });
  await pass(2000);
  expect(takePictureAsync).toHaveBeenCalledTimes(5);
});
