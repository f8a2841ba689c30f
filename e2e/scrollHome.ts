import type { Page } from 'playwright-core';

/** Scrolls to the end of the home screen, whose sections mount as the shopper comes near them. */
export async function scrollHome(page: Page) {
  await page.waitForFunction(() => {
    const column = document.querySelector('[data-testid="home_scroll"]');
    if (column) column.scrollTop = column.scrollHeight;
    // Until the places of the sections are there, the column is hardly longer than the screen.
    return Number(column?.scrollTop) > innerHeight / 2;
  });
}
