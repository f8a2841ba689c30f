import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import type { RouteTarget } from '@/core/navigation/Routes';
import { FontSizeContext } from '@/ui/base/useFontSizeScaleFactor';
import { ProductCardInfo } from './ProductCardInfo';

const product = { productId: '1', manufacturerName: 'Pro', productName: 'Pads' };
const on = (name: string) => ({ route: { name, params: {} } as RouteTarget });
const [name, image] = ['Product Pro Pads', 'Product Pads image link'];
const track = jest.spyOn(AnalyticsService, 'trackGAEvent');

beforeEach(() => track.mockReset().mockImplementation());

test.each([
  ['Products', name, [true, false, false], ['view details product name']],
  ['Products', image, [true, false, false], ['view details product image']],
  ['ProductDetails', name, [true, false, false], []],
  ['OilBundleBuilderAddons', name, [false, true, true], []],
  ['BatteryRecommenderResults', image, [true, false, true], []],
])(
  'on %s, "%s" pushes the details, once for a double tap',
  (route, label, [showFulfillment, hideRecommendations, hideBanners], actions) => {
    const { navigation } = render(<ProductCardInfo {...product} withDetailsLink showFitment />, on(route));
    const button = screen.getByLabelText(label);
    act(() => {
      fireEvent.press(button);
      fireEvent.press(button);
    });
    expect(navigation.getRootState()?.routes.map((entry) => entry.name)).toEqual([route, 'ProductDetails']);
    expect(navigation.getCurrentRoute()?.params).toEqual({
      productId: '1',
      showFitment: true,
      isRecommendation: false,
      showFulfillment,
      hideProductRecommendations: hideRecommendations,
      hideBundleAndRecommenderBanners: hideBanners,
    });
    expect(track.mock.calls).toEqual(
      actions.map((action) => [{ category: 'product list screen', action, label: '1' }]),
    );
  },
);

test.each([
  ['without a link', {}, [image]],
  ["with the caller's own way", { withDetailsLink: true, navigateToDetails: jest.fn() }, [name, image]],
])('%s it neither navigates nor reports', (_, props, labels) => {
  const onPress = jest.fn();
  const { navigation } = render(
    <ProductCardInfo {...product} {...props} onPress={onPress} />,
    on('Products'),
  );
  for (const label of labels) fireEvent.press(screen.getByLabelText(label));
  expect(onPress).toHaveBeenCalledTimes(labels.length);
  expect(navigation.getCurrentRoute()?.name).toBe('Products');
  expect(track).not.toHaveBeenCalled();
});

test.each([
  [1, {}, 2],
  [1, { productNameLines: 3 }, 3],
  [1.5, { productNameLines: 3 }, 5],
  [1.5, { ensureEvenSpacing: true }, 2],
])('text of %s times the size with %j gives the name %s lines', (size, props, lines) => {
  render(
    <FontSizeContext value={size}>
      <ProductCardInfo {...product} {...props} />
    </FontSizeContext>,
  );
  expect(screen.getByTestId('Product Name')).toHaveProp('numberOfLines', lines);
});
