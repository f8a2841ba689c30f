import { render } from '@test/render';
import { act } from '@testing-library/react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { useViewItemListTracking } from './useViewItemListTracking';

const pads = { productId: '1', productName: 'Brake Pads', productBrand: 'Pro' };

function Pads({ isReady, price }: { isReady: boolean; price?: number }) {
  const listItems = [{ ...pads, productPrice: price }];
  useViewItemListTracking({ isReady, listName: 'product list page', listId: 'search plp', listItems });
  return null;
}

it('reports the list as it is when all has loaded, once a visit', () => {
  const report = jest.spyOn(AnalyticsService, 'trackViewItemList').mockReturnValue();
  const { rerender, navigation } = render(<Pads isReady={false} />);
  expect(report).not.toHaveBeenCalled();
  rerender(<Pads isReady price={10} />);
  rerender(<Pads isReady price={12} />);
  const list = { listName: 'product list page', listId: 'search plp' };
  expect(report.mock.calls).toEqual([[{ ...list, listItems: [{ ...pads, productPrice: 10 }] }]]);

  act(() => navigation.navigate('Search'));
  act(() => navigation.goBack());
  expect(report).toHaveBeenCalledTimes(2);
});
