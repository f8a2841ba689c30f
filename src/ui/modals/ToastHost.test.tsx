import { render } from '@test/render';
import { act, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, StyleSheet, View } from 'react-native';
import { ToastService } from '@/core/toasts/ToastService';
import { AccessibilityService } from '../base/AccessibilityService';
import { FullScreenModal } from './FullScreenModal';

it('renders and says a toast once, in the newest modal as long as there is one', () => {
  jest.useFakeTimers();
  const announce = jest.spyOn(AccessibilityService, 'announce').mockReturnValue();
  const { rerender } = render(<FullScreenModal isVisible />);
  act(() => {
    ToastService.showToast('Card updated.');
  });
  expect(screen.getByRole('alert')).toHaveTextContent('Card updated.');

  rerender(<FullScreenModal isVisible={false} />);
  act(() => jest.advanceTimersByTime(1000));
  expect(screen.getByRole('alert')).toHaveTextContent('Card updated.');

  act(() => jest.advanceTimersByTime(5000));
  expect(screen.queryByRole('alert')).toBeNull();
  expect(announce.mock.calls).toEqual([['Card updated.']]);
});

it('lifts a toast above the keyboard, which stays open when a button is pressed', () => {
  jest.useFakeTimers();
  render(<View />);
  const getDistance = () => StyleSheet.flatten(screen.getByTestId('toasts').props.style).bottom;
  act(() => {
    ToastService.showToast('Code has been re-sent.');
  });
  const usual = getDistance();
  act(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { height: 300 } }));
  expect(getDistance()).toBe(usual + 300);
  act(() => DeviceEventEmitter.emit('keyboardDidHide', {}));
  expect(getDistance()).toBe(usual);
  act(() => jest.runAllTimers());
});
