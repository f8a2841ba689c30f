import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import { fakeProduct } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { act, waitFor } from '@testing-library/react-native';
import { of } from 'rxjs';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { ACESFitmentService } from '@/features/vehicle/details/ACESFitmentService';
import { useACESFitment } from './useACESFitment';

const part = (partNumber: string) => fakeProduct({ id: partNumber, partNumber });
const [a, b, unknown] = [part('A'), part('B'), part('?')];
const fits = { fitment: { type: 'fitment', status: FitmentStatus.Exact } };

const hook = {} as ReturnType<typeof useACESFitment>;
function Screen({ products, vehicleId }: { products: (typeof a)[]; vehicleId: string }) {
  Object.assign(hook, useACESFitment(products, vehicleId));
  return null;
}

async function show(products: (typeof a)[], vehicleId = 'accord') {
  const server: { isDown?: boolean } = {};
  const requests = serveApi({
    'GET /products/fitment': () =>
      server.isDown ? { status: 400, data: {} } : { data: { products: { 'pro:A': fits, 'pro:B': fits } } },
  });
  const { rerender, navigation } = render(<Screen products={products} vehicleId={vehicleId} />);
  const settle = () => waitFor(() => expect(hook.isLoading).toBe(false));
  await settle();
  return {
    server,
    navigation,
    settle,
    asked: () => requests.map(({ params }) => (params as { parts: string[] }).parts.join()),
    change: (next: (typeof a)[], id = vehicleId) => rerender(<Screen products={next} vehicleId={id} />),
  };
}

beforeEach(() => {
  setFlag(LaunchDarklyFlags.EnableACESFitment, true);
  jest
    .spyOn(ACESFitmentService, 'loadSpecLink')
    .mockImplementation((id) => of(id === 'bike' ? undefined : `link-${id}`));
});

test('a further page requests its own products and those left unanswered', async () => {
  const { change, settle, asked } = await show([a, unknown]);
  change([a, unknown, b]);
  expect(hook.getACESFitment(a)).toEqual({ loading: false, item: fits });
  expect(hook.getACESFitment(b)).toEqual({ loading: true });
  expect(hook.fitmentVehicleSpecLink).toBe('link-accord');
  await settle();
  expect(hook.getACESFitment(b).item).toEqual(fits);
  expect(asked()).toEqual(['pro:A,pro:?', 'pro:?,pro:B']);
});

test("another vehicle drops the first one's results at once", async () => {
  const products = [a];
  const { change, settle, asked } = await show(products);
  change(products, 'civic');
  expect(hook.getACESFitment(a)).toEqual({ loading: true });
  expect(hook.fitmentVehicleSpecLink).toBeUndefined();
  await settle();
  expect(hook.fitmentVehicleSpecLink).toBe('link-civic');
  expect(asked()).toEqual(['pro:A', 'pro:A']);
});

test.each([
  [false, 'accord'],
  [true, 'bike'],
])(
  'with the flag %s and the %s nothing is requested, and listed cards never load again',
  async (flag, vehicle) => {
    setFlag(LaunchDarklyFlags.EnableACESFitment, flag);
    const { change, settle, asked } = await show([a], vehicle);
    change([a, b]);
    expect(hook.getACESFitment(a)).toEqual({ loading: false });
    await settle();
    expect(hook.fitmentVehicleSpecLink).toBeUndefined();
    expect(asked()).toEqual([]);
  },
);

test('changed vehicle details reload at once, or once when the screen returns; focus alone does not', async () => {
  const { navigation, settle, asked } = await show([a]);
  const leaveFor = async (signals: number) => {
    act(() => navigation.navigate('VehicleGarage'));
    for (let count = 0; count < signals; count++) await act(async () => ACESFitmentService.reloadFitment());
    await settle();
    const whileAway = asked().length;
    act(() => navigation.goBack());
    await settle();
    return [whileAway, asked().length];
  };
  expect(await leaveFor(2)).toEqual([1, 2]);
  expect(await leaveFor(0)).toEqual([2, 2]);
  act(() => ACESFitmentService.reloadFitment());
  await settle();
  expect(asked()).toHaveLength(3);
});

test('a failure is logged and keeps what is known', async () => {
  const { server, change, settle } = await show([a]);
  server.isDown = true;
  change([a, b]);
  await settle();
  expect(hook.getACESFitment(a).item).toEqual(fits);
  expect(hook.getACESFitment(b)).toEqual({ loading: false, error: expect.anything() });
  expectLogged('error', 'Error loading ACES fitment data');
});
