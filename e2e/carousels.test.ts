import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { journey } from './harness';

async function drag(page: Page, testId: string, distance: number) {
  const box = await page.getByTestId(testId).boundingBox();
  assert(box);
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x - distance, y, { steps: 5 });
  await page.mouse.up();
}

/** Waits until a row has stopped scrolling with the element this far from the left edge. */
const restsAt = async (page: Page, role: 'button' | 'img', name: string, left: number) =>
  page.waitForFunction(
    ([element, wanted]) => element && Math.abs(element.getBoundingClientRect().left - wanted) < 1.5,
    [await page.getByRole(role, { name, exact: true }).elementHandle(), left] as const,
  );

journey('a mouse drags a row of cards without pressing one', async ({ page }) => {
  await page.goto('/gallery/Carousels');
  const first = await page.getByRole('button', { name: 'Battery deals' }).boundingBox();
  assert(first);

  await drag(page, 'cards', 70);
  await restsAt(page, 'button', 'Battery deals', first.x - 70);
  await page.getByText('pressed: nothing').waitFor();
  await page.getByRole('button', { name: 'Brake pad deals' }).click();
  await page.getByText('pressed: Brake pad').waitFor();

  await page.getByRole('button', { name: 'Back to the start' }).click();
  await restsAt(page, 'button', 'Battery deals', first.x);
});

journey('pages turn by mouse, indicator and call, and each turn is reported once', async ({ page }) => {
  await page.goto('/gallery/Carousels');
  await page.getByTestId('pages').scrollIntoViewIfNeeded();
  const centred = (390 - 160) / 2;
  await restsAt(page, 'img', 'Oil filter', centred);

  await drag(page, 'pages', 90);
  await restsAt(page, 'img', 'Rotor', centred);
  await page.getByRole('button', { name: 'Select Image 8' }).click();
  await restsAt(page, 'img', 'Tire', centred);
  await page.getByRole('button', { name: 'To the first page' }).click();
  await page.getByText('reported: [3,7,0]').waitFor();
});
