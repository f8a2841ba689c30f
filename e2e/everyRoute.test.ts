import type { Page } from 'playwright-core';
import { prepareVisits, visitors } from './everyRoute';
import { journey } from './harness';
import { type Fiber, navigationOf, openAboveHome } from './navigationOf';

/** Stops one screen's texts from being mistaken for the next one's. */
const markAsSeen = (page: Page) =>
  page.evaluate(() => {
    for (const element of document.querySelectorAll('#root *')) element.setAttribute('data-seen', '');
  });

/** Copies a route into the page. Functions can't travel, so each arrives as one that does nothing. */
const sendRoute = (page: Page, route: object) =>
  page.evaluateHandle(
    (json) => JSON.parse(json, (_, value) => (value === '[function]' ? () => {} : value)),
    JSON.stringify(route, (_, value) => (typeof value === 'function' ? '[function]' : value)),
  );

const findUnseen = (page: Page, name: string | RegExp) =>
  page
    .getByText(name, { exact: true })
    .or(page.getByLabel(name, { exact: true }))
    .or(page.getByPlaceholder(name, { exact: true }))
    .or(page.getByTestId(name))
    .and(page.locator(':not([data-seen])'));

// Most routes are the VIP's. Several journeys share them, and run side by side.
const tours = visitors.flatMap((visitor) => {
  const shares = visitor === 'vip' ? 4 : 1;
  return Array.from({ length: shares }, (_, share) => ({ visitor, share, shares }));
});

for (const { visitor, share, shares } of tours) {
  journey(`every route opens for ${visitor} (${share + 1} of ${shares})`, async ({ shopper, page }) => {
    const visits = (await prepareVisits(shopper, visitor)).filter((_, index) => index % shares === share);
    await shopper.isAt();
    await shopper.open();
    const fiber = await shopper
      .control('Search Parts')
      .evaluateHandle(
        (element): Fiber => Object.entries(element).find(([key]) => key.startsWith('__reactFiber'))?.[1],
      );
    const navigation = await fiber.evaluateHandle(navigationOf);

    for (const { name, params, shows } of visits) {
      await navigation.evaluate(openAboveHome, await sendRoute(page, { name, params }));
      await shopper.see(shopper.inFront(findUnseen(page, shows)).last()).catch((cause) => {
        throw new Error(`${name} does not show ${shows}`, { cause });
      });
      await shopper.reach(name);
      await markAsSeen(page);
    }
  });
}
