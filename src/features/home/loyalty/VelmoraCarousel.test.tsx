import type { VelmoraProfile } from '@client/contract/customer/loyalty';
import { VelmoraTierName } from '@client/contract/customer/loyaltyEnums';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi, signIn } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import { EMPTY } from 'rxjs';
import { AppActionService } from '@/core/actions/AppActionService';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { actions } from '@/core/store/velmora';
import { websiteUrl } from '@/core/texts/urlUtils';
import { fakeMember } from '@/features/loyalty/rewards/rewardsFixture';
import { palette } from '@/ui/base/palette';
import { RemoteImage } from '@/ui/display/RemoteImage';
import { VelmoraCarousel } from './VelmoraCarousel';

const fuel = { titleText: 'Fuel Up', image: '/fuel.png', colorScheme: 'Yellow_Dark_Gray', action: '/o/fuel' };
const configure = (value: object) => setFlag(LaunchDarklyFlags.ConfigureHomeVelmoraCarousel, value);
const card = (name: RegExp | string) => screen.getByRole('button', { name });

let create: jest.SpyInstance;
let trackGAEvent: jest.SpyInstance;
let trackSelectContent: jest.SpyInstance;
beforeEach(() => {
  jest.clearAllMocks();
  create = jest.spyOn(AppActionService, 'create').mockReturnValue({ execute: () => EMPTY } as never);
  trackGAEvent = jest.spyOn(AnalyticsService, 'trackGAEvent').mockImplementation();
  trackSelectContent = jest.spyOn(AnalyticsService, 'trackSelectContent').mockImplementation();
  configure({ slides: [fuel] });
});

async function open(
  props: Partial<Parameters<typeof VelmoraCarousel>[0]> = {},
  options?: Parameters<typeof render>[1],
) {
  const view = render(<VelmoraCarousel profile={undefined} isLoggedIn={false} {...props} />, options);
  await screen.findByRole('header', { name: 'Velmora' });
  return view;
}

test.each([
  [false, 'Sign In or Sign Up', { name: 'Login' }],
  [true, 'Join Velmora', { name: 'VelmoraPrompt', params: { showSkipButton: false } }],
])('a non-member (signed in: %s) is invited by "%s"', async (isLoggedIn, title, route) => {
  const { navigation } = await open({ isLoggedIn });
  expect(screen.getAllByRole('button')[0]).toHaveTextContent(`${title}Get $5 off your next $20 purchase!`);
  fireEvent.press(screen.getByText(title));
  expect(navigation.getCurrentRoute()).toMatchObject(route);
});

describe('configured cards', () => {
  test('a press is tracked and follows the resolved link', async () => {
    await open();
    expect(screen.UNSAFE_getByType(RemoteImage).props.uri).toBe(`${websiteUrl}/fuel.png`);
    expect(card('Fuel Up')).toHaveStyle({ backgroundColor: palette.orvaneYellow });
    fireEvent.press(card('Fuel Up'));
    expect(trackGAEvent).toHaveBeenCalledWith({
      category: 'home screen',
      action: 'Tap velmora',
      label: 'fuel up',
    });
    expect(trackSelectContent).toHaveBeenCalledWith({ contentType: 'Velmora carousel', itemId: 'Fuel Up' });
    expect(create).toHaveBeenCalledWith(`${websiteUrl}/o/fuel`);
  });

  test('incomplete records are black, disabled without a link, and pressable without a title', async () => {
    configure({ slides: [{ titleText: 'Plain', colorScheme: 'Pink' }, null, { action: '/o/bare' }] });
    await open();
    expect(card('Plain')).toHaveStyle({ backgroundColor: palette.black });
    expect(screen.getByText('Plain')).toHaveStyle({ color: palette.pure });
    fireEvent.press(card('Plain'));
    expect(trackSelectContent).not.toHaveBeenCalled();
    fireEvent.press(card('Velmora'));
    expect(create).toHaveBeenCalledWith(`${websiteUrl}/o/bare`);
  });

  test('they follow the flag, and a value without slides leaves the first card', async () => {
    await open();
    act(() => configure({ slides: [{ titleText: 'New' }] }));
    await screen.findByText('New');
    act(() => configure({}));
    await waitFor(() => expect(screen.queryByText('New')).not.toBeOnTheScreen());
    expect(screen.getByText('Sign In or Sign Up')).toBeOnTheScreen();
    expectLogged('error', 'Error reading the flag of a home section');
  });

  test('they stay while the profile reloads', async () => {
    await open({ isLoggedIn: true, profile: fakeMember(), isLoadingProfile: true });
    expect(screen.getAllByRole('button')).toEqual([card('Fuel Up')]);
  });
});

test('off the home screen a press sends no GA event', async () => {
  await open({}, { route: 'VehicleGarage' });
  fireEvent.press(screen.getByText('Sign In or Sign Up'));
  expect(trackSelectContent).toHaveBeenCalledTimes(1);
  expect(trackGAEvent).not.toHaveBeenCalled();
});

test('a card that rendered under another screen still reports its press on the home screen', async () => {
  const { navigation } = await open();
  act(() => navigation.navigate('VehicleGarage'));
  act(() => configure({ slides: [{ titleText: 'New', action: '/o/new' }] }));
  await screen.findByText('New', { includeHiddenElements: true });
  act(() => navigation.goBack());
  fireEvent.press(card('New'));
  expect(trackGAEvent).toHaveBeenCalledWith(expect.objectContaining({ label: 'new' }));
});

test('a failed profile load replaces all cards until a load succeeds', async () => {
  const { store } = await open({ isLoggedIn: true });
  act(() => void store.dispatch(actions.fetchMemberProfile.failure(new Error('Down'))));
  expect(screen.getByText('Velmora Account Error!')).toBeOnTheScreen();
  expect(screen.queryAllByRole('button')).toEqual([]);
  act(() => void store.dispatch(actions.fetchMemberProfile.success(undefined)));
  expect(card('Fuel Up')).toBeOnTheScreen();
});

test('coming back to the screen scrolls to the first card', async () => {
  const { navigation } = await open();
  const scroll = jest.spyOn(screen.UNSAFE_getByType(FlatList).instance, 'scrollToOffset');
  act(() => navigation.navigate('VehicleGarage'));
  expect(scroll).not.toHaveBeenCalled();
  act(() => navigation.goBack());
  expect(scroll).toHaveBeenCalledWith({ offset: 0, animated: true });
});

describe("the member's card", () => {
  const gasRewards = { phone: '6145550101' } as VelmoraProfile['gasRewards'];

  async function openMember(
    fields: Partial<VelmoraProfile>,
    balance: { status?: number; data: object } = { data: {} },
  ) {
    await signIn();
    const requests = serveApi({ 'GET /velmora/gasRewards/balance': balance });
    return { requests, ...(await open({ isLoggedIn: true, profile: fakeMember(fields) })) };
  }

  test.each([
    [{ spendToNextCouponReward: 12.5 }, '$12.50 to next $5 Velmo Bucks', 'offers'],
    [{}, '$0.00 to next $5 Velmo Bucks', 'offers'],
    [{ amountOfRedeemableCoupons: 0 }, 'You have 0 Velmora Rewards', 'velmo-bucks'],
    [{ amountOfRedeemableCoupons: 1 }, 'You have 1 Velmora Reward', 'velmo-bucks'],
    [{ gasRewards }, 'Redeem $0.00/gallon Gas Rewards', 'gas-rewards'],
  ])('%j reads "%s" and opens %s', async (fields, label, expandedSection) => {
    const { navigation } = await openMember(fields, { data: { combinedRewardAmount: 0 } });
    fireEvent.press(await screen.findByText(label));
    expect(trackGAEvent).toHaveBeenCalledWith({
      category: 'home screen',
      action: 'velmora user card',
      label,
    });
    expect(trackSelectContent).toHaveBeenCalledWith({ contentType: 'vl profile card', itemId: label });
    expect(navigation.getCurrentRoute()).toMatchObject({ name: 'Velmora', params: { expandedSection } });
  });

  test.each([
    [VelmoraTierName.CLUB, 'Club member, $150.00 to reach VIP', 1],
    [VelmoraTierName.VIP, 'VIP member, $150.00 to reach Elite', 1],
    [VelmoraTierName.ELITE, 'Elite member', 0],
    ['Platinum' as VelmoraTierName, 'Platinum member', 0],
  ])('the tier %s opens the plain dashboard', async (tierName, label, amounts) => {
    const { navigation, requests } = await openMember({ tierName, amountToNextTier: 150 });
    expect(screen.queryAllByText('$150.00')).toHaveLength(amounts);
    fireEvent.press(card(label));
    expect(navigation.getCurrentRoute()?.name).toBe('Velmora');
    expect(navigation.getCurrentRoute()?.params).toEqual({});
    expect(trackSelectContent).toHaveBeenCalledWith({
      contentType: 'velmora carousel',
      itemId: 'vl profile card',
    });
    expect(trackGAEvent).not.toHaveBeenCalled();
    expect(requests).toEqual([]);
  });

  test('a failed gas balance leaves the other rows', async () => {
    await openMember({ gasRewards }, { status: 400, data: { name: ErrorNames.BAD_REQUEST, message: 'No' } });
    await waitFor(() => expectLogged('error', 'Error loading gas rewards data'));
    expect(screen.getByText('You have 0 Velmora Rewards')).toBeOnTheScreen();
    expect(screen.queryByText(/Gas Rewards/)).not.toBeOnTheScreen();
  });
});
