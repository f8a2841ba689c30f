import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import { fakeVehicle } from '@test/fakes';
import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Platform } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import { NavigateAwayContext } from '@/ui/modals/navigateAway';
import { ProductFitment } from './ProductFitment';

type Props = Partial<ComponentProps<typeof ProductFitment>>;

const { Exact, Partial: MayNotFit, DoesNotFit } = FitmentStatus;
const fitmentVehicle = fakeVehicle();
const details = Routes.ProductDetails({ productId: '1' });
const list = { name: 'Products', params: {} } as RouteTarget;
const noVehicle: Props = { fitmentVehicle: undefined, isGarageEmpty: true };
const needsMore: Props = {
  fitmentVehicleSpecLink: 'link',
  ACESFitment: {
    loading: false,
    item: { fitment: { type: 'missing-attributes', missingVehicleAttributes: ['drive'] } },
  },
};

const show = (props: Props, route?: RouteTarget, onNavigateAway = () => {}) =>
  render(
    <NavigateAwayContext value={onNavigateAway}>
      <ProductFitment
        isFitted
        isGarageEmpty={false}
        fitmentVehicle={fitmentVehicle}
        legacyFitmentStatus={Exact}
        {...props}
      />
    </NavigateAwayContext>,
    { route },
  );

afterEach(() => jest.restoreAllMocks());

test.each<[string, Props, string | undefined]>([
  ['an empty garage', noVehicle, 'Add a Vehicle to Check Fitment'],
  ['an empty garage that may not be managed', { ...noVehicle, allowManageGarage: false }, undefined],
  ['a vehicle without engine', { fitmentVehicle: fakeVehicle({ engine: '' }) }, undefined],
  ['a running check', { ACESFitment: { loading: true } }, undefined],
  ['a failed check', { ACESFitment: { loading: false, error: 'Down' } }, 'Exact Fit for 2014 Accord'],
  [
    "a check that contradicts the product's status",
    { ACESFitment: { loading: false, item: { fitment: { type: 'fitment', status: DoesNotFit } } } },
    "Doesn't Fit your 2014 Accord",
  ],
  ['missing attributes', needsMore, 'More Fitment Info Needed for 2014 Accord'],
  [
    'missing attributes, no link',
    { ...needsMore, fitmentVehicleSpecLink: undefined },
    'Exact Fit for 2014 Accord',
  ],
  ['missing attributes, no garage', { ...needsMore, allowManageGarage: false }, 'Exact Fit for 2014 Accord'],
  [
    'a universal part that may fit',
    { isFitted: false, legacyFitmentStatus: MayNotFit },
    'May Not Fit 2014 Accord',
  ],
  ['a universal part', { isFitted: false }, undefined],
  ['no status', { legacyFitmentStatus: undefined }, undefined],
])('%s', (_, props, title) => {
  show(props);
  expect(title ? screen.getByText(title) : screen.queryByText(/./)).toEqual(title ? expect.anything() : null);
});

test.each([
  [undefined, 'No Fitment Details Available'],
  [['', ''], 'No Fitment Details Available'],
  [['A', '', 'B'], 'A,,B'],
])('the descriptions %j read "%s"', (fitmentDescriptions, text) => {
  show({ fitmentDescriptions });
  expect(screen.getByText(text)).toBeTruthy();
});

test.each([
  ['ios', ['Front'], false],
  ['ios', ['Front', 'axle'], true],
  ['android', ['Front', 'axle'], false],
  ['android', ['Front', 'axle, ex\u2026'], true],
  ['android', ['Front', 'axle, except', 'Hybrid'], true],
] as const)('on %s a description laid out as %j can be expanded: %s', (os, lines, canExpand) => {
  show({ fitmentDescriptions: ['Front'], allowManageGarage: false });
  jest.replaceProperty(Platform, 'OS', os);
  fireEvent(screen.getByText('Front'), 'textLayout', {
    nativeEvent: { lines: lines.map((text) => ({ text })) },
  });
  const arrow = screen.queryByLabelText('Expand Fitment Description');
  if (arrow) fireEvent.press(arrow);
  expect(!!screen.queryByLabelText('Collapse Fitment Description')).toBe(canExpand);
  expect(screen.getByText('Front').props.numberOfLines).toBe(canExpand ? undefined : 2);
});

const mayNotFitInDetail: Props = { legacyFitmentStatus: MayNotFit, detailed: true };

test.each<[string | RegExp, Props, RouteTarget, string, string?]>([
  [/Add a Vehicle/, noVehicle, list, 'VehicleWizard', 'product list screen,add a vehicle,click'],
  [/Add a Vehicle/, noVehicle, details, 'VehicleWizard', 'product detail screen,add a vehicle,start'],
  [
    'Not your vehicle?',
    { detailed: true },
    details,
    'VehicleGarage',
    'product detail screen,not your vehicle,click',
  ],
  ['Not your vehicle?', { detailed: true }, list, 'VehicleGarage'],
  ['Exact Fit', {}, list, 'VehicleGarage'],
  ["Doesn't Fit", { legacyFitmentStatus: DoesNotFit }, list, 'VehicleGarage'],
  ['Manage Vehicles', mayNotFitInDetail, details, 'VehicleGarage'],
  ['Add a Vehicle', mayNotFitInDetail, details, 'VehicleWizard'],
  [/To ensure/, needsMore, 'Home', 'VehicleDetailsPrompt'],
  [
    /To ensure/,
    needsMore,
    list,
    'VehicleDetailsPrompt',
    'product list screen,product card fitment information,more fitment information needed',
  ],
])('a press on %s (%#) closes a tray and opens its screen', (...[text, props, route, opened, event = '']) => {
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockImplementation();
  const onNavigateAway = jest.fn();
  const { navigation } = show(props, route, onNavigateAway);
  fireEvent.press(screen.getByText(text));
  expect(navigation.getCurrentRoute()?.name).toBe(opened);
  expect(onNavigateAway).toHaveBeenCalledTimes(1);
  expect(track.mock.calls.map(([sent]) => [sent.category, sent.action, sent.label]).join()).toBe(event);
});

test.each<Props>([
  { allowManageGarage: false },
  { allowManageGarage: false, detailed: true },
  { allowManageGarage: false, legacyFitmentStatus: MayNotFit },
  { legacyFitmentStatus: DoesNotFit, detailed: true },
])('%j leads nowhere', (props) => {
  show(props);
  expect(screen.getByRole('button')).toBeDisabled();
});
