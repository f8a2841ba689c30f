import { fakeProduct } from '@test/fakes';
import { render } from '@test/render';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { useItemListTracking } from './useItemListTracking';

const list = { listName: 'search', listId: 'search plp' };
const getPrice = jest.fn((id: string) => ({ id, loading: false }));
const card = { getPrice, getProductAvailability: () => ({ isAvailable: true }) };

function Tracked({ count }: { count: number }) {
  const products = Array.from({ length: count }, (_, index) => fakeProduct({ id: `${index}` }));
  useItemListTracking(products, list, card, false);
  return null;
}

it('describes the products for the report only, not with each further page', () => {
  const report = jest.spyOn(AnalyticsService, 'trackViewItemList').mockReturnValue();
  const { rerender } = render(<Tracked count={10} />);
  expect(report).toHaveBeenCalledTimes(1);
  expect(report.mock.calls[0]?.[0]).toMatchObject({ ...list, listItems: { length: 10 } });
  getPrice.mockClear();
  rerender(<Tracked count={500} />);
  expect(getPrice).not.toHaveBeenCalled();
});
