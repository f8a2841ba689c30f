/*
 * Tests the bundle carousel from the flag and the served product cards to the pictures, texts and
 * calls that result. The flag lists the builders by id, and the served cards supply their content.
 * Each test sets up the API before it shows the section, because the cards are requested on
 * display.
 */
import { serveApi } from '@test/serveApi';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { tap, timer } from 'rxjs';
import { AppActionService } from '@/core/actions/AppActionService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { websiteUrl } from '@/core/texts/urlUtils';
import { scale } from '@/ui/base/scale';
import { HomeBundleCarousel } from './HomeBundleCarousel';
import { pictures, press, showSection } from './sectionFixture';

/**
 * Mixed case on purpose: the expected event action has it in lower case, the content type as
 * written here.
 */
const title = 'Projects & Recommenders';
const show = (value: object) =>
  showSection(
    <HomeBundleCarousel title={title} />,
    LaunchDarklyFlags.ConfigureHomeBundleBuildersCarousel,
    value,
  );

const card = (id: string, more?: object) => ({
  id,
  builderTitle: `The ${id} builder`,
  builderDescription: `All about ${id}`,
  builderImage: `/${id}.png`,
  ...more,
});
/**
 * The three cards cover different optional fields: a promotion with a description, a square
 * picture with its own landing screen, and neither.
 */
const productCards = [
  card('brakes', { promoSavings: '20% off', promoDescription: 'with code STOP20' }),
  card('oil', { promoSavings: '$5 off', builderImageSquare: '/square.png', landingScreen: '/o/oil' }),
  card('battery'),
];
const serveCards = () => serveApi({ 'GET /productCards': { data: { productCards } } });

it('shows the listed builders in the order of the flag, and opens them', async () => {
  serveCards();
  // The flag reverses the served order and names an id without a card, which must be skipped
  // without leaving a gap.
  const { calls } = await show({ builders: ['oil', 'unknown', 'brakes'] });
  expect(pictures()).toEqual([`${websiteUrl}/square.png`, `${websiteUrl}/brakes.png`]);
  press('All about oil');
  press('20% off with code STOP20');
  // Each tap makes three calls: an event, a content selection and the opened path. The oil card
  // opens its own landing screen, while the brakes card has none and falls back to a path made
  // from its id. The second tap's tracking calls are not compared in detail.
  expect(calls).toEqual([
    { category: 'home screen', action: 'Tap projects & recommenders', label: 'the oil builder' },
    { contentType: 'Projects & Recommenders carousel', itemId: 'The oil builder' },
    '/o/oil',
    expect.anything(),
    expect.anything(),
    '/projects/brakes',
  ]);
});

it('opens a slow builder once after a double tap', async () => {
  serveCards();
  await show({ builders: ['battery'] });
  const openBuilder = jest.fn();
  // The action takes 500 ms to finish, so the second press arrives while the first is still
  // running.
  jest.mocked(AppActionService.create).mockReturnValue({
    fallback: () => undefined,
    execute: () => timer(500).pipe(tap(openBuilder)),
  });
  press('All about battery');
  press('All about battery');
  // Moves the clock just far enough for the first action to finish. A second one started by the
  // other press would finish in the same step and be counted.
  await act(() => jest.advanceTimersByTimeAsync(500));
  expect(openBuilder).toHaveBeenCalledTimes(1);
});

// An empty list and a missing one must both prevent the request itself, not just the display.
it.each([[{ builders: [] }], [{}]])('requests and shows nothing for the flag %j', async (value) => {
  const requests = serveCards();
  await show(value);
  expect(requests).toEqual([]);
  expect(screen.queryByText(title)).toBeNull();
});

it('is left out when the request fails, and loads the same builders on return', async () => {
  serveApi({ 'GET /productCards': { status: 400 } });
  const { changeFlag, leaveAndReturn } = await show({ builders: ['battery'] });
  expect(screen.queryByText(title)).toBeNull();
  serveCards();
  // The flag changes before the return, yet battery is expected afterwards: the retry uses the
  // list that was read first.
  await changeFlag({ builders: ['oil'] });
  await leaveAndReturn();
  expect(pictures()).toEqual([`${websiteUrl}/battery.png`]);
});

// The taller the title, the fewer lines remain for the promotion: three at a height of 24, two at
// 28 and one at 58.
it.each([
  [24, 3],
  [28, 2],
  [58, 1],
])('under a title %d points high, the promotion has %d lines', async (height, lines) => {
  serveCards();
  await show({ builders: ['brakes'] });
  // No real layout takes place in the test, so the title's measured height is supplied by hand.
  fireEvent(screen.getByText('The brakes builder'), 'layout', {
    nativeEvent: { layout: { height: scale(height) } },
  });
  expect(screen.getByText('20% off with code STOP20').props.numberOfLines).toBe(lines);
});
