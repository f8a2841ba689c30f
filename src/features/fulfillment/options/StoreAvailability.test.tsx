import { fakeStore } from '@test/fakes';
import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import dayjs from 'dayjs';
import { LinkingService } from '@/core/actions/LinkingService';
import { CurrentTimeContext } from '@/core/device/CurrentTimeProvider';
import { StoreAvailability } from './StoreAvailability';

const store = fakeStore({
  phone: '+19195550142',
  hoursByDate: [{ date: '2025-06-02', open: '07:30', close: '19:00', isClosed: false }],
});

test.each([
  ['18:28', 'In stock and ready in 30 min at the store. Curbside available.'],
  ['18:30', 'In stock. Store closes soon. Ready as soon as the store opens. Curbside available.'],
  ['19:00', 'In stock and ready as soon as the store opens. Curbside available.'],
])('at %s a store reads "%s"', (time, text) => {
  render(
    <CurrentTimeContext value={dayjs(`2025-06-02T${time}:00-04:00`)}>
      <StoreAvailability store={store} />
    </CurrentTimeContext>,
  );
  expect(screen.getByText(text)).toBeOnTheScreen();
});

test('a store without stock offers its phone', () => {
  const openUrl = jest.spyOn(LinkingService, 'openUrl').mockResolvedValue(undefined);
  const onCallStore = jest.fn();
  render(<StoreAvailability store={store} isProductAvailable={false} onCallStore={onCallStore} />);
  fireEvent.press(screen.getByRole('link', { name: 'Phone Number (919) 555-0142' }));
  expect(onCallStore).toHaveBeenCalledTimes(1);
  expect(openUrl).toHaveBeenCalledWith('tel:+19195550142');
});

test.each([
  [fakeStore(), 'Currently out of stock.'],
  [undefined, 'Select store'],
])('without a phone or a store there is nobody to call (%#)', (shown, text) => {
  render(<StoreAvailability store={shown} isProductAvailable={false} />);
  expect(screen.getAllByText(text)).not.toHaveLength(0);
  expect(screen.queryByRole('link')).toBeNull();
});
