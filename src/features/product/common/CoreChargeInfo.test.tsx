import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import { LinkingService } from '@/core/actions/LinkingService';
import { CoreChargeInfo } from './CoreChargeInfo';

it('calls customer service from its last paragraph', () => {
  const openUrl = jest.spyOn(LinkingService, 'openUrl').mockResolvedValue(undefined);
  render(<CoreChargeInfo />);
  fireEvent.press(screen.getByText(/^If you have any questions, please call 1-800/));
  expect(openUrl).toHaveBeenCalledWith(expect.stringMatching(/^tel.*8005556782$/));
});

it('leaves going back to a modal that holds it', () => {
  const close = jest.fn();
  const { navigation } = render(<CoreChargeInfo onBackButtonPress={close} />, {
    route: 'CoreChargeInfo',
    openedFrom: ['Home'],
  });
  fireEvent.press(screen.getByLabelText(/back/i));
  expect(close).toHaveBeenCalled();
  expect(navigation.getCurrentRoute()?.name).toBe('CoreChargeInfo');
});
