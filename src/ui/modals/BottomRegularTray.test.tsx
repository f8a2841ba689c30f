import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Routes } from '@/core/navigation/Routes';
import * as phone from '@/platform/device/phone';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { FontSizeContext } from '../base/useFontSizeScaleFactor';
import { EyeIcon } from '../icons/commonIcons';
import { BottomRegularTray } from './BottomRegularTray';
import { useNavigateAway } from './navigateAway';
import { TrayMenuItem } from './TrayMenuItem';

function Terms() {
  const navigateAway = useNavigateAway();
  return <ScaledText onPress={() => navigateAway(Routes.PurchaseTerms())}>Terms</ScaledText>;
}

beforeEach(() => jest.useFakeTimers());

it('hides by its close button and its backdrop, and reports when it has closed', () => {
  const hideTray = jest.fn();
  const onTrayHide = jest.fn();
  const tray = (isVisible: boolean) => (
    <BottomRegularTray isVisible={isVisible} hideTray={hideTray} onTrayHide={onTrayHide} title="Scan" />
  );
  const { rerender } = render(tray(true));
  expect(screen.getByRole('header', { name: 'Scan' })).toBeVisible();
  fireEvent.press(screen.getByLabelText('Close Tray'));
  fireEvent(screen.getByTestId('backdrop'), 'responderRelease');
  expect(hideTray).toHaveBeenCalledTimes(2);
  expect(onTrayHide).not.toHaveBeenCalled();

  rerender(tray(false));
  act(() => jest.advanceTimersByTime(1000));
  expect(onTrayHide).toHaveBeenCalledTimes(1);
});

it("keeps its content above Android's buttons", () => {
  jest.replaceProperty(phone, 'phoneOS', 'android');
  render(<BottomRegularTray isVisible hideTray={jest.fn()} />);
  expect(screen.getByTestId('sheet')).toHaveStyle({ paddingBottom: scale(16) + 34 });
});

it('renders only its children when they are not to be wrapped', () => {
  render(
    <BottomRegularTray isVisible hideTray={jest.fn()} title="Scan" wrapContent={false}>
      <ScaledText>My own sheet</ScaledText>
    </BottomRegularTray>,
  );
  expect(screen.getByText('My own sheet')).toBeVisible();
  expect(screen.queryByText('Scan')).toBeNull();
  expect(screen.queryByLabelText('Close Tray')).toBeNull();
});

it('hides before its content opens another screen, which it would cover', () => {
  const routes: unknown[] = [];
  const hideTray = () => routes.push(navigation.getCurrentRoute()?.name);
  const { navigation } = render(
    <BottomRegularTray isVisible hideTray={hideTray}>
      <Terms />
    </BottomRegularTray>,
  );
  fireEvent.press(screen.getByText('Terms'));
  expect(routes).toEqual(['Home']);
  expect(navigation.getCurrentRoute()?.name).toBe('PurchaseTerms');
});

it('has menu items that can be pressed unless they are disabled', () => {
  const onPress = jest.fn();
  render(
    <>
      <TrayMenuItem icon={EyeIcon} element="VIN" onPress={onPress} />
      <TrayMenuItem icon={EyeIcon} element="QR code" onPress={onPress} disabled />
      <TrayMenuItem icon={EyeIcon} element="Only a text" />
    </>,
  );
  fireEvent.press(screen.getByText('VIN'));
  fireEvent.press(screen.getByText('QR code'));
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(screen.getAllByRole('button')).toHaveLength(2);
});

it.each([
  [1, 1],
  [1.5, 2],
])('with texts %s times as large, a menu item takes up to %s lines', (size, lines) => {
  render(
    <FontSizeContext value={size}>
      <TrayMenuItem icon={EyeIcon} element="No Vehicles in Your Garage" />
    </FontSizeContext>,
  );
  expect(screen.getByText(/^No Vehicles/)).toHaveProp('numberOfLines', lines);
});
