import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { fakeProduct } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { heldBack, serveApi, signIn } from '@test/serveApi';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { type ReactElement, useState } from 'react';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import { ToastService } from '@/core/toasts/ToastService';
import { permissions } from '@/platform/device/permissions';
import * as alerts from '@/platform/system/alert';
import * as cardScanner from '@/platform/vendors/dyScan';
import { CameraView } from '@/ui/screen/CameraView';
import { CameraScanTray } from './CameraScanTray';
import { ProductBarcodeScanner } from './ProductBarcodeScanner';
import { Scanner } from './Scanner';

afterEach(() => jest.restoreAllMocks());

const wait = (milliseconds = 1000) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

async function press(name: string) {
  fireEvent.press(screen.getByRole('button', { name }));
  await wait();
  await wait();
}

/** Reports the codes twice before the next render, as a camera does. */
async function scan(...codes: string[]) {
  const { onBarcodesDetected } = screen.UNSAFE_getByType(CameraView).props;
  const report = { barcodes: codes.map((data) => ({ data })) };
  act(() => {
    onBarcodesDetected(report);
    onBarcodesDetected(report);
  });
  await wait();
  await wait();
}

async function open(
  element: ReactElement,
  route: RouteTarget,
  permission: 'granted' | 'blocked' = 'granted',
) {
  jest.useFakeTimers();
  jest.spyOn(permissions, 'check').mockResolvedValue(permission);
  jest.spyOn(permissions, 'request').mockResolvedValue(permission);
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockImplementation();
  const { navigation } = render(element, { route, openedFrom: ['VehicleGarage'] });
  await wait(0);
  return {
    route: () => navigation.getCurrentRoute(),
    goBack: () => act(() => navigation.goBack()),
    events: () =>
      track.mock.calls.map(([{ category, action, label }]) => `${category} / ${action} / ${label}`),
  };
}

describe('the product barcode scanner', () => {
  const upc = '012345678905';
  const product = fakeProduct();
  const accord = { id: '1', year: '2014', make: 'Honda', model: 'Accord', engine: '2.4L' };
  const openScanner = (permission?: 'blocked') =>
    open(<ProductBarcodeScanner />, 'ProductBarcodeScanner', permission);
  const serveSearch = (result: object) => serveApi({ 'GET /search': { data: { products: [], ...result } } });

  it.each([
    ['a complete vehicle', accord, accord],
    ['no vehicle that lacks its engine', { ...accord, engine: undefined }, undefined],
  ])('opens the product with %s, and leads home from there', async (_name, usedVehicle, fitmentVehicle) => {
    const requests = serveSearch({ products: [product], usedVehicle });
    const { route, events } = await openScanner();
    await scan(upc);
    expect(requests.map(({ params }) => params)).toMatchObject([{ upc }]);
    expect(events()).toEqual([`scan a product / scan / ${upc}`, 'scan a product / scan / complete']);
    const params = route()?.params as { goBack: () => void };
    expect(params).toEqual({
      productId: product.id,
      fitmentVehicle,
      showFitment: true,
      goBack: expect.any(Function),
    });
    act(params.goBack);
    expect(route()?.name).toBe('Home');
  });

  it('opens the list of interchangeable parts, and scans again only after the return', async () => {
    const requests = serveSearch({ interchangeableParts: [product] });
    const { route, goBack } = await openScanner();
    await scan(upc);
    expect(route()).toMatchObject({ name: 'Products', params: { searchPreferences: { upc } } });
    await scan(upc);
    await wait(15_000);
    expect(requests).toHaveLength(1);

    goBack();
    await wait();
    expect(screen.queryByText('Product Not Scanned')).toBeNull();
    await scan(`4${upc}`);
    expect(requests).toHaveLength(2);
  });

  it('leaves the shopper where a notification has led them meanwhile', async () => {
    const found = heldBack({ data: { products: [product], usedVehicle: accord } });
    serveApi({ 'GET /search': found.respond });
    const { route } = await openScanner();
    await scan(upc);
    act(() => NavigationService.navigate('UserOrders'));
    found.release();
    await wait();
    expect(route()?.name).toBe('UserOrders');
  });

  it('ignores other codes and several at once, and gives up after 15 seconds', async () => {
    const requests = serveSearch({});
    const { events } = await openScanner();
    for (const codes of [['01234567890'], ['01234567890123'], ['01234567890A'], [upc, upc]])
      await scan(...codes);
    await wait(6_900);
    expect(screen.queryByText('Product Not Scanned')).toBeNull();
    await wait(100);
    await scan(upc);
    expect(requests).toEqual([]);

    await press('Scan Again');
    expect(events()).toEqual(['scan a product / product not scanned / scan again']);
    expect(screen.queryByText('Product Not Scanned')).toBeNull();
    await wait(13_000);
    expect(screen.getByText('Product Not Scanned')).toBeOnTheScreen();
  });

  it.each([
    ['an empty result', { data: { products: [] } }, false],
    ['an unknown code', { status: 404, data: { name: ErrorNames.NOT_FOUND, message: 'None' } }, false],
    ['a failure, which it also reports', { status: 500 }, true],
  ])('offers the search after %s', async (_name, response, isReported) => {
    const requests = serveApi({ 'GET /search': response });
    const toast = jest.spyOn(ToastService, 'showErrorToast').mockImplementation();
    const { route, events } = await openScanner();
    await scan(upc);
    expect(screen.getByText(`We could not find product for ${upc}`)).toBeOnTheScreen();
    expect(toast).toHaveBeenCalledTimes(Number(isReported));
    if (isReported) expectLogged('error', 'Error searching for a product by its barcode');

    fireEvent.press(screen.getByRole('button', { name: 'Search for Products' }));
    // The barcode is still in view while the dialog fades out.
    await scan(upc);
    expect(requests).toHaveLength(1);
    expect(route()?.name).toBe('Search');
    expect(events().at(-1)).toBe('scan a product / no result / search for products');
  });

  it('reports the answer to the permission alert, and never times out without a camera', async () => {
    const alert = jest.spyOn(alerts, 'showAlert').mockImplementation();
    const { events } = await openScanner('blocked');
    alert.mock.calls[0]?.[2]?.find(({ text }) => text === 'Close')?.onPress?.();
    await wait(60_000);
    expect(events()).toEqual(['scan a product / camera restricted / close']);
    expect(screen.queryByText('Product Not Scanned')).toBeNull();
  });
});

describe('the QR code scanner', () => {
  it('follows a link once, and keeps its secret out of analytics', async () => {
    const { route, events, goBack } = await open(<Scanner />, 'Scanner');
    await scan('/o/shop-all?krypto=secret');
    await scan('/c3/starters/15663');
    expect(route()?.name).toBe('ProductCategories');
    expect(events()).toEqual(['scan screen / qr code scan / /o/shop-all?krypto=<redacted>']);

    goBack();
    await scan('/c3/starters/15663');
    expect(route()?.name).toBe('Products');
  });

  it.each(['https://elsewhere.example/o/shop-all', 'plain text', ''])(
    'has no result for "%s"',
    async (code) => {
      const { events } = await open(<Scanner />, 'Scanner');
      await scan(code);
      expect(screen.getByText('Sorry, we are unable to find what you are looking for!')).toBeOnTheScreen();
      await press('Scan Again');
      expect(events()).toEqual([
        'scan screen / qr code scan / no result',
        'scan screen / no result pop up / scan again',
      ]);
      await wait(13_000);
      expect(screen.getByText('QR Code Not Scanned')).toBeOnTheScreen();
    },
  );
});

function Tray({ isWithinInterchangeScreen = false }) {
  const [isVisible, setIsVisible] = useState(true);
  return (
    <CameraScanTray {...{ isVisible, isWithinInterchangeScreen }} hideTray={() => setIsVisible(false)} />
  );
}

describe('the scan tray', () => {
  const giftCardEntry = 'Gift Card Barcode to Check Balance';
  const creditCardEntry = 'Credit Card to Add to Stored Payments';

  it.each([
    ['Home', false, ['home screen']],
    ['ProductDetails', false, ['product detail screen']],
    ['Products', false, []],
    ['Products', true, ['parts interchange screen']],
  ] as const)(
    'on %s (interchange: %s) reports a product scan under %j',
    async (name, isInterchange, categories) => {
      const { route, events } = await open(
        <Tray isWithinInterchangeScreen={isInterchange} />,
        name as RouteTarget,
      );
      await press('Bar/QR-Code to Lookup Product');
      expect(route()?.name).toBe('ProductBarcodeScanner');
      expect(events()).toEqual(categories.map((category) => `${category} / scan a product / open camera`));
    },
  );

  it.each([true, false])(
    'offers to scan a credit card once the user is signed in, if the build can: %s',
    async (can) => {
      jest.replaceProperty(cardScanner, 'canScanCards', can);
      const { route } = await open(<Tray />, Routes.Home({}));
      expect(screen.queryByText(creditCardEntry)).toBeNull();
      await act(() => signIn());
      expect(screen.queryAllByText(creditCardEntry)).toHaveLength(can ? 1 : 0);
      if (!can) return;
      await press(creditCardEntry);
      expect(route()).toMatchObject({ name: 'StoredPayments', params: { autoScanCard: true } });
    },
  );

  it("opens the balance check with a gift card's 16 digits", async () => {
    const { route } = await open(<Tray />, 'Home');
    await press(giftCardEntry);
    for (const code of ['600649000000005', '60064900000000500', '6006 4900 0000 0050']) await scan(code);
    expect(route()?.name).toBe('Home');
    await scan('6006490000000050');
    expect(route()).toMatchObject({
      name: 'GiftCardsBalanceCheck',
      params: { cardNumber: '6006490000000050' },
    });
  });

  it('offers to type the number of a gift card that it cannot read', async () => {
    const { route } = await open(<Tray />, 'Home');
    await press(giftCardEntry);
    await wait(15_000);
    await scan('6006490000000050');
    await press('Enter Manually');
    await wait();
    expect(route()?.name).toBe('GiftCardsBalanceCheck');
    expect(route()?.params).toBeUndefined();
  });
});
