import type { Component } from '@client/contract/content/component';
import { render } from '@test/render';
import { signIn } from '@test/serveApi';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { of } from 'rxjs';
import { LinkingService } from '@/core/actions/LinkingService';
import { RecommendationService } from '@/features/product/recommendations/RecommendationService';
import { palette } from '@/ui/base/palette';
import { RemoteImage } from '@/ui/display/RemoteImage';
import { CardItem } from '../cards/CardItem';
import { finishConversions, serveImageSize, source, watchEffects } from '../common/contentFixture';
import { DynamicRenderer } from './DynamicRenderer';

async function show(type: Component['type'], parameters: object) {
  const rendered = render(<DynamicRenderer component={{ source, type, parameters } as Component} />);
  await finishConversions();
  return rendered;
}

const press = (text: string) => fireEvent.press(screen.getByText(text));
const pictures = () => screen.UNSAFE_queryAllByType(RemoteImage);

const titles = { titleBold: 'Top', titleThin: 'Oils' };
const card = {
  imageUrl: '/a.png',
  boldText: ' Big Sale ',
  subText: 'Body',
  buttonText: 'Go Now',
  link: '/x',
};
const threeCards = {
  content: {
    ...titles,
    buttonText: 'All',
    url: '/all',
    cards: [
      {
        heading: 'One',
        buttonText: 'More',
        cardButtonUrl: '/x',
        list: [...'abc'].map((heading) => ({ heading })),
      },
    ],
  },
};
const link = `${source}/x`;

let effects: string[];
beforeEach(() => {
  jest.useFakeTimers();
  serveImageSize(300, 150);
  effects = watchEffects();
});

test.each<[Component['type'], string, string[], object]>([
  [
    'Banner',
    'Save now',
    ['o page | banner | Save', link],
    { content: { title: ' Save ', emphasisTitle: 'now ', link: '/x' } },
  ],
  ['Banner', 'Save', [], { content: { title: 'Save' } }],
  [
    'CardsWithTextAndImage',
    'Blend',
    ['o page | top oils | blend', link],
    { content: { ...titles, data: [{ headingText: 'Blend', link: '/x' }] } },
  ],
  ['CardsWithTextAndImage', 'Blend', [], { content: { ...titles, data: [{ headingText: 'Blend' }] } }],
  [
    'ComparisonTable',
    'Body',
    ['o page | top | ', link],
    { titleBold: 'Top', content: { values: [{ subHeading: 'Body', link: '/x' }] } },
  ],
  ['CardsWithTextOnly', 'A', [link], { ...titles, content: [{ headingText: 'A', link: '/x' }] }],
  ['MediumTiles', 'A', [link], { content: { ...titles, cards: [{ headingText: 'A', link: '/x' }] } }],
  ['ThreeCardsWithImagesAndText', 'More', [link], threeCards],
  ['ThreeCardsWithImagesAndText', 'All', [`${source}/all`], threeCards],
  [
    'ThreeCardsWithVideos',
    'All',
    [link],
    { content: { ...titles, buttonText: 'All', buttonLink: '/x', data: { cards: [], videos: [] } } },
  ],
  ['LeftImageRightTextNoBorder', 'Big Sale', [link], { cardContent: card }],
  ['LeftImageRightTextNoBorder', 'Go Now', ['o page |  big sale  | go now', link], { cardContent: card }],
  ['ExtendedImageLeftTextRight', 'Big Sale', [], { content: card }],
  [
    'ExtendedImageLeftTextRight',
    'Go Now',
    ['o page |  | go now'],
    { content: { imageUrl: '/a', buttonText: 'Go Now' } },
  ],
  ['FourOffsetTiles', 'Go Now', ['o page |  big sale  | go now', link], { ...titles, content: [card] }],
  ['HeroBannerLargeImageLeft', 'Body', [link], { content: card }],
  ['ImageTextCenterCard', 'Go Now', ['/x'], { content: { ...card, textArray: [] } }],
  ['image', 'A', ['/x'], { image: '/a', header: 'A', action: '/x' }],
  ['list', 'A', ['/x'], { list: [{ label: 'A', action: '/x' }] }],
  ['tiles', 'All', ['/x'], { tiles: [], secondaryLabel: { text: 'All', action: '/x' } }],
  ['TextWithMarkdown', 'A', [link], { content: [{ ...titles, markdownText: '[A](/x)' }] }],
])('%s: a press on "%s" causes %j', async (type, text, expected, parameters) => {
  await show(type, parameters);
  press(text);
  expect(effects).toEqual(expected);
});

test('the entries of a combination use its source unless they have their own', async () => {
  const image = (description: string) => ({ type: 'Image', parameters: { image: { ...card, description } } });
  await show('Combination', {
    espots: [image('A'), { type: 'html', parameters: {} }, { ...image('B'), source: 'https://own.example' }],
  });
  for (const name of 'AB') fireEvent.press(screen.getByRole('link', { name }));
  expect(effects).toEqual([link, 'https://own.example/x']);
  expect(pictures().map(({ props }) => props.uri)).toEqual([`${source}/a.png`, 'https://own.example/a.png']);
});

test('offset tiles prefer the small picture, and show it whole', async () => {
  await show('FourOffsetTiles', {
    ...titles,
    content: [{ ...card, smallImageUrl: '//cdn.example/s' }, card],
  });
  expect(pictures().map(({ props }) => `${props.uri} ${props.contentFit}`)).toEqual([
    'https://cdn.example/s contain',
    `${source}/a.png contain`,
  ]);
});

test('the rows of a card are shaded in turn', async () => {
  await show('ThreeCardsWithImagesAndText', threeCards);
  const shaded = { backgroundColor: palette.lightGray };
  expect(screen.UNSAFE_getAllByType(CardItem).map(({ props }) => props.containerStyle)).toEqual([
    shaded,
    false,
    shaded,
  ]);
});

test('lays tiles out in rows of three', async () => {
  await show('tiles', {
    tiles: [...'1234567'].map((label) => ({ label, image: '/a', action: `/${label}` })),
  });
  expect(screen.getByLabelText('Dynamic Component Tile Row 1, Column 2')).toHaveTextContent('6');
  expect(screen.getByLabelText('Dynamic Component Tile Row 2, Column 0')).toHaveTextContent('7');
  press('7');
  expect(effects).toEqual(['/7']);
});

test('a video panel plays files from its source, and has no title without the bold one', async () => {
  const videos = [
    { url: '/a.mp4' },
    { url: 'https://youtu.be/abc' },
    { url: 'https://youtube.com/x', heading: 'None' },
  ];
  await show('VideoPanel', { titleThin: 'Thin', content: { videos } });
  fireEvent.press(screen.getByRole('button', { name: 'Play Video' }));
  expect(screen.getByTestId('video').props.player.source).toBe(`${source}/a.mp4`);
  expect(screen.getByTestId('youtube').props.source.uri).toContain('/embed/abc?');
  expect(screen.getByText('None')).toBeVisible();
  expect(screen.queryByText(/Thin/)).toBeNull();
});

test('a press on a video’s caption starts it', async () => {
  await show('video', { source: 'url', data: 'https://cdn.example/a.mp4', header: 'Watch' });
  expect(screen.queryByTestId('video')).toBeNull();
  press('Watch');
  expect(screen.getByTestId('video').props.player.playing).toBe(true);
});

test('"Learn More" stays open for a phone link, and closes for a link to a screen', async () => {
  const openUrl = jest.spyOn(LinkingService, 'openUrl').mockResolvedValue(undefined);
  await show('TextWithReadMoreLeftAndImageRight', {
    text: '[Call](tel:1) or [shop](/x)',
    image: { imageUrl: '/a' },
  });
  act(() => pictures()[0]?.props.onError());
  expect(pictures()).toHaveLength(0);

  const pressInModal = async (text: string) => {
    fireEvent.press(screen.getAllByText(text)[1] as never);
    // The exit animation, then the platform's dismissal.
    await act(() => jest.advanceTimersByTimeAsync(500));
    await act(() => jest.advanceTimersByTimeAsync(500));
  };
  press('Learn More');
  await pressInModal('Call');
  expect(openUrl).toHaveBeenCalledWith('tel:1');
  await pressInModal('shop');
  expect(screen.queryByLabelText('Close')).toBeNull();
  expect(effects).toEqual([link]);
});

test('the join button opens the sign-in screen, and is gone for a member', async () => {
  const { navigation } = await show('RavezIzovuvuButton', { content: { signOutButtonName: 'Leave' } });
  press('Join / Connect');
  expect(navigation.getCurrentRoute()).toMatchObject({ name: 'Login', params: {} });
  act(() => navigation.goBack());
  await act(() => signIn());
  expect(screen.queryByRole('button')).toBeNull();
});

test.each([
  ['TopVehicleSellers', [[{ screen: 'APPPRODUCT', spots: ['home1_rr'] }]]],
  ['home1_rr', []],
  ['constructor', []],
])('the recommendation spot "%s" loads %j, once', async (certonaSpot, expected) => {
  jest.spyOn(RecommendationService, 'isEnabled').mockReturnValue(of(true));
  const load = jest.spyOn(RecommendationService, 'loadRecommendations').mockClear().mockReturnValue(of([]));
  await show('CertonaHorizontal', { certonaSpot });
  expect(load.mock.calls).toEqual(expected);
});
