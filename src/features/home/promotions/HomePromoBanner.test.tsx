import { fireEvent, screen } from '@testing-library/react-native';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { websiteUrl } from '@/core/texts/urlUtils';
import { palette } from '@/ui/base/palette';
import { HomePromoBanner } from './HomePromoBanner';
import { pictures, press, showSection } from './sectionFixture';

const show = (banner?: object) =>
  showSection(<HomePromoBanner />, LaunchDarklyFlags.ConfigureHomePromoBanner, { banner });

const event = (eventName: string, params?: object) => ({
  eventName,
  eventParams: { site_module: 'promotion banner', ...params },
});
const viewed = (promotion_name: string) => event('view_promo', { promotion_name });

it('follows its action from anywhere on the card, and a link in its text from that link', async () => {
  const { calls } = await show({
    titleText: 'Brake Weekend',
    bodyText: '**20% off** brakes',
    additionalText: 'See [all coupons](/o/coupons)',
    image: '/brakes.png',
    action: '/c2/Brakes/1',
    colorScheme: 'Yellow_Dark_Gray',
  });
  expect(pictures()).toEqual([`${websiteUrl}/brakes.png`]);
  expect(screen.getByText('Brake Weekend')).toHaveStyle({ textAlign: 'left', color: palette.neutralGray });

  fireEvent.press(await screen.findByText('all coupons'));
  press('Brake Weekend');
  fireEvent.press(screen.getByText('20% off'));
  const followed = [
    event('link_click', { click_text: 'brake weekend', click_url: '/c2/brakes/1' }),
    '/c2/Brakes/1',
  ];
  expect(calls).toEqual([viewed('brake weekend'), `${websiteUrl}/o/coupons`, ...followed, ...followed]);
});

it('is centred without a picture, and no button without an action', async () => {
  await show({ titleText: 'Open Late' });
  expect(screen.getByText('Open Late')).toHaveStyle({ textAlign: 'center', color: palette.pure });
  expect(screen.queryByRole('button')).toBeNull();
});

it('reports a missing title as an empty one', async () => {
  const { calls } = await show({ action: '/o/winter-sale' });
  press('winter sale');
  expect(calls).toEqual([
    viewed(''),
    event('link_click', { click_text: '', click_url: '/o/winter-sale' }),
    '/o/winter-sale',
  ]);
});

it('is read again on return, and reported only when its title has changed', async () => {
  const { calls, changeFlag, leaveAndReturn } = await show();
  await leaveAndReturn();
  await changeFlag({ banner: { titleText: 'Spring' } });
  expect(screen.queryByText('Spring')).toBeNull();
  await leaveAndReturn();
  screen.getByText('Spring');
  for (const banner of [{ titleText: 'Spring', image: '/new.png' }, { titleText: 'Summer' }, undefined]) {
    await changeFlag({ banner });
    await leaveAndReturn();
  }
  expect(calls).toEqual([
    event('promo_not_shown'),
    viewed('spring'),
    viewed('summer'),
    event('promo_not_shown'),
  ]);
});
