import { fakeStore } from '@test/fakes';
import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import { LinkingService } from '@/core/actions/LinkingService';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { ActionsBar } from './ActionsBar';
import { StoreInfo } from './StoreInfo';

const store = fakeStore({
  id: '1206',
  name: 'Columbus',
  banner: 'BX Corp',
  address: '1180 North High Street',
  city: 'Columbus',
  state: 'OH',
  zip: '43201',
});

it('shows the name, place and distance of a store', () => {
  render(<StoreInfo store={store} distance={12.25} isSelectedStore />);
  const labels = ['Selected Brindlex Auto Parts - Store 1206', 'Store Distance 12.3 mi', 'Store State Ohio'];
  for (const label of labels) expect(screen.getByLabelText(label)).toBeTruthy();
});

it('calls a store that has a phone, and leads to it', () => {
  const open = jest.spyOn(LinkingService, 'openUrl').mockResolvedValue(undefined);
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockReturnValue();
  const { rerender } = render(<ActionsBar store={store} />);
  expect(screen.queryByRole('button', { name: 'Call Store' })).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: 'Navigate to Store' }));
  expect(open).toHaveBeenLastCalledWith(expect.stringContaining('35.78,-78.64'));
  expect(track).toHaveBeenCalledWith({
    category: 'store detail screen',
    action: 'footer card',
    label: 'directions to store 1206',
  });

  rerender(<ActionsBar store={{ ...store, phone: '+16145550100' }} />);
  fireEvent.press(screen.getByRole('button', { name: 'Call Store' }));
  expect(open).toHaveBeenLastCalledWith('tel:+16145550100');
});
