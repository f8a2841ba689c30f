import { expectLogged } from '@test/log';
import { screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { FlatList } from 'react-native';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { websiteUrl } from '@/core/texts/urlUtils';
import { Accessories } from './Accessories';
import { HomeOffersCarousel } from './HomeOffersCarousel';
import { PerformanceBrands } from './PerformanceBrands';
import { ProjectAdvice } from './ProjectAdvice';
import { buttonLabels, pictures, press, showSection } from './sectionFixture';

const showOffers = (value?: object) =>
  showSection(<HomeOffersCarousel />, LaunchDarklyFlags.ConfigureHomeOffersCarousel, value);
const showAdvice = (value?: object) =>
  showSection(<ProjectAdvice />, LaunchDarklyFlags.ConfigureHomeProjectAdvice, value);
const showBrands = (value?: object) =>
  showSection(<PerformanceBrands />, LaunchDarklyFlags.ConfigureHomePerformanceBrands, value);
const showAccessories = (value?: object) =>
  showSection(<Accessories />, LaunchDarklyFlags.ConfigureHomeAccessories, value);

const category = 'home screen';

describe.each([
  { title: 'Bundles & Offers', show: showOffers, list: 'slides', reloads: true },
  { title: 'Project Advice', show: showAdvice, list: 'slides', reloads: false },
  { title: 'Performance Brands', show: showBrands, list: 'slides', reloads: false },
  { title: 'Accessories', show: showAccessories, list: 'accessories', reloads: true },
])('$title', ({ title, show, list, reloads }) => {
  const withPictures = (...images: string[]) => ({
    [list]: images.map((image) => ({ image, types: ['interior'] })),
  });

  it('follows its flag, and goes with its last card', async () => {
    const { changeFlag } = await show(withPictures('/a.png'));
    screen.getByRole('header', { name: title });
    expect(pictures()).toEqual([`${websiteUrl}/a.png`]);
    await changeFlag(withPictures('https://cdn.example/b.png', '//cdn.example/c.png'));
    expect(pictures()).toEqual(['https://cdn.example/b.png', 'https://cdn.example/c.png']);
    await changeFlag(withPictures());
    expect(screen.queryByText(title)).toBeNull();
  });

  it(`logs a flag without its list, and ${reloads ? 'tries again on return' : 'stays away'}`, async () => {
    const { changeFlag, leaveAndReturn } = await show({});
    expectLogged('error', 'Error reading the flag of a home section');
    await changeFlag(withPictures('/a.png'));
    expect(screen.queryByText(title)).toBeNull();
    await leaveAndReturn();
    expect(screen.queryAllByText(title)).toHaveLength(reloads ? 1 : 0);
  });
});

describe('the offers', () => {
  it('preload their icons, and follow an action as it is written', async () => {
    const prefetch = jest.spyOn(Image, 'prefetch').mockResolvedValue(true);
    const { calls } = await showOffers({
      slides: [
        { titleText: 'Oil Change', action: '/c4/Oil/1', icon: '/oil.png', selectedIcon: '/oil-on.png' },
        { titleText: 'Coming Soon', icon: '/soon.png' },
        null,
      ],
    });
    expect(prefetch.mock.calls.map(([urls]) => urls)).toEqual([
      [`${websiteUrl}/oil.png`, `${websiteUrl}/soon.png`],
      [`${websiteUrl}/oil-on.png`],
    ]);
    press(/Coming Soon/);
    press(/Oil Change/);
    expect(calls).toEqual([
      { category, action: 'Tap bundles & offers', label: 'oil change' },
      { contentType: 'Bundles & Offers carousel', itemId: 'Oil Change' },
      '/c4/Oil/1',
    ]);
  });
});

describe('project advice', () => {
  it('has tiles of its own when the flag has no value', async () => {
    await showAdvice();
    expect(screen.UNSAFE_getByType(FlatList).props.data).toHaveLength(21);
    expect(buttonLabels()[0]).toBe('Truck Accessories');
    expect(pictures()[0]).toBe(
      `${websiteUrl}/wcsstore/LOMIX/Attachment/staticbusinesscontent/image/landing/truck/truck-hero.jpg`,
    );
  });

  const selected = (itemId: string) => ({ contentType: 'project advice', itemId });
  it.each([
    [
      'Wash Wax',
      { label: 'Wash Wax', action: '/o/wash-wax?mobile=true' },
      [
        { category, action: 'project advice', label: 'WEB_O_WASH_WAX' },
        selected('Wash Wax'),
        '/o/wash-wax?mobile=true',
      ],
    ],
    ['How-To', { label: 'How-To', action: '/r/search' }, [selected('How-To'), '/r/search']],
    ['search', { action: '/r/search' }, [selected(''), '/r/search']],
    ['Nowhere', { label: 'Nowhere' }, [selected('Nowhere')]],
  ])('reports and follows the tile "%s"', async (name, slide, expected) => {
    const { calls } = await showAdvice({ slides: [slide, null] });
    press(name);
    expect(calls).toEqual(expected);
  });
});

describe('the performance brands', () => {
  it('have logos of their own when the flag has no value', async () => {
    const { calls } = await showBrands();
    expect(screen.UNSAFE_getByType(FlatList).props.data).toHaveLength(18);
    press('Dynomax');
    expect(calls).toEqual([
      { category, action: 'performance brands', label: 'Dynomax' },
      { contentType: 'performance brands', itemId: 'Dynomax' },
      '/brands/dynomax',
    ]);
  });

  it('name a logo without a label by its link', async () => {
    const { calls } = await showBrands({ slides: [{ action: '/brands/power-stop' }] });
    press('power stop');
    expect(calls).toMatchObject([{ label: '' }, { itemId: '' }, '/brands/power-stop']);
  });
});

describe('the accessories', () => {
  const accessory = (name: string | undefined, types?: string[]) => ({
    name,
    types,
    url: '/c3/extras/1',
    image: '/a.png',
  });

  it('are listed by type, from the start of the row', async () => {
    const scroll = jest.spyOn(FlatList.prototype, 'scrollToOffset');
    const { calls } = await showAccessories({
      accessories: [
        accessory('Mats', ['interior']),
        accessory('Untyped'),
        accessory('Wipes', ['exterior', 'interior']),
        accessory('Car Covers', ['exterior']),
      ],
    });
    expect(buttonLabels()).toEqual(['Mats', 'Wipes']);
    press('Exterior');
    screen.getByRole('button', { name: 'Exterior', selected: true, disabled: true });
    expect(buttonLabels()).toEqual(['Wipes', 'Car Covers']);
    expect(scroll).toHaveBeenCalledWith({ offset: 0, animated: false });
    press('Car Covers');
    expect(calls).toEqual([
      { category, action: 'accessories section', label: 'car covers' },
      { contentType: 'accessories', itemId: 'Car Covers' },
      '/c3/extras/1',
    ]);
  });

  it('report one without a name', async () => {
    const { calls } = await showAccessories({ accessories: [accessory(undefined, ['interior'])] });
    press('extras');
    expect(calls).toMatchObject([{ label: '' }, { itemId: '' }, '/c3/extras/1']);
  });

  it.each([
    ['none is for the interior', [accessory('Car Covers', ['exterior'])]],
    ['one has no picture', [accessory('Mats', ['interior']), { name: 'Wipes', types: ['interior'] }]],
  ])('are left out when %s', async (_case, accessories) => {
    await showAccessories({ accessories });
    expect(screen.queryByText('Accessories')).toBeNull();
  });
});
