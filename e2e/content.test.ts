import assert from 'node:assert/strict';
import type { Locator } from 'playwright-core';
import { websiteUrl } from '../sandbox/addresses';
import { journey } from './harness';
import { waitUntilIdle } from './requestRounds';

const unavailable = 'The page you are looking for is not yet available in the mobile app.';

/** Resolves with the video's position once it has played for a moment. */
const playsOn = (video: Locator) =>
  video.evaluate(
    (element: HTMLVideoElement) =>
      new Promise<number>((resolve, reject) => {
        let updates = 0;
        element.addEventListener('timeupdate', () => {
          if (!element.paused && ++updates === 3) resolve(element.currentTime);
        });
        setTimeout(() => reject(new Error('The video does not play')), 10_000);
      }),
  );

for (const screen of ['phone', 'tablet'] as const) {
  journey(
    `every kind of content shows on a ${screen}, and its links open screens`,
    { screen },
    async ({ shopper, analytics }) => {
      await shopper.follow(`${websiteUrl}/o/samples`);
      await shopper.tap('All');
      await shopper.see('Stop on time');
      await shopper.see('One and a half');
      await shopper.see('Top Sellers for Your Vehicle');
      await shopper.see(shopper.control('Join Velmora'));
      await analytics.sent('GA Event', { event_category: 'WEB_O_SAMPLES_ALL', event_label: 'successful' });

      await shopper.tap('Learn More');
      await shopper.tap('Close');
      await shopper.tap(/^Save 15 %/);
      await shopper.reach('CouponsAndDeals');
      await analytics.sent('GA Event', {
        event_category: 'o page',
        event_action: 'banner',
        event_label: 'Save 15 %',
      });
    },
  );
}

journey('a recommended product on a page is reported and opened', async ({ shopper, analytics }) => {
  await shopper.follow(`${websiteUrl}/o/samples/recommendations`);
  await shopper.tap(shopper.text(/Engine Air Filter/));
  await shopper.reach('ProductDetails');
  const { data } = await analytics.sent('GA Event', {
    event_category: 'o page',
    event_action: 'top sellers for your vehicle',
  });
  assert.match(String(data.event_label), /^sku - \d+$/);
});

journey('a video loads on the first press, plays, and goes on in full screen', async ({ shopper, page }) => {
  await shopper.follow(`${websiteUrl}/o/samples/video`);
  await shopper.see('Ready for winter?');
  const videos = page.locator('video');
  assert.equal(await videos.count(), 0);

  await shopper.tap('Play Video');
  assert.ok((await playsOn(videos)) > 0);
  // Pauses first: the film is short, and would end while a busy machine opens the modal.
  await videos.evaluate((video: HTMLVideoElement) => {
    video.pause();
    video.currentTime = 4;
  });
  await shopper.tap('Enter Full Screen');
  await page.waitForFunction(() => document.querySelectorAll('video')[1]?.currentTime === 3);
  await videos.last().evaluate((video: HTMLVideoElement) => video.play());
  await playsOn(videos.last());
  await videos.last().evaluate((video: HTMLVideoElement) => {
    video.pause();
    video.currentTime = 6;
  });
  await shopper.tap('Exit Full Screen');
  await videos.nth(1).waitFor({ state: 'detached' });
  assert.equal(await videos.evaluate((video: HTMLVideoElement) => video.currentTime), 6);
});

journey('an article hides the website’s frame, and its links stay in the app', async ({ shopper, page }) => {
  await shopper.follow(`${websiteUrl}/r/search?q=oil`);
  const article = page.locator('iframe').last().contentFrame();
  await article.getByText('How to Change Your Oil').tap();
  await article.locator('.author').waitFor();
  await article.locator('.site-header').waitFor({ state: 'hidden' });
  assert.equal(await page.locator('iframe').count(), 2);

  // Whoever works on the car with the phone beside it comes back to the same line.
  await article.locator('body').evaluate((body) => body.setAttribute('data-read', ''));
  await Promise.all([page.waitForResponse(/pricingState/), shopper.leaveAndReturn(60)]);
  await waitUntilIdle(page);
  assert.equal(await article.locator('[data-read]').count(), 1);

  await article.getByRole('link', { name: 'motor oil' }).tap();
  await shopper.reach('Products');
});

journey('a page or article that can’t be shown says so', async ({ shopper }) => {
  for (const path of ['/o/nowhere', '/o/samples/refused', '/r/advice/nowhere']) {
    await shopper.follow(websiteUrl + path);
    await shopper.see(unavailable);
    await shopper.tap('Go back');
    await shopper.reach('Home');
  }
});
