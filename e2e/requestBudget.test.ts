import assert from 'node:assert/strict';
import { journey } from './harness';
import { findRepeats, recordRounds } from './requestRounds';
import { planTrip, preparations } from './shoppingTrip';

/** For each screen: the most requests, and the most that may be answered in a row before its content shows. */
const budgets = {
  // The garage, whose default vehicle filters the search; then the search.
  list: { requests: 7, inARow: 2 },
  // The nearby stores; then their stock.
  details: { requests: 18, inARow: 2 },
  // Deleting old payments; the shipping address; then the lock.
  cart: { requests: 16, inARow: 3 },
};

/** The cart's first visit gives it the member's address, which changes its totals and shipping methods. */
const neededAgain = ['POST /cart/light/recalculateLockAndGetCart', 'GET /cart/shippingMethods'];

/**
 * The start has timers that race with the responses. It loads the profile for the flags, and home reloads it. If the
 * pricing state takes longer than the flags may, publishing the user cancels that request, and the app repeats it.
 */
const repeatedAtStart = [
  'GET /velmora/profile',
  'POST /user/pricingState {"updateIfSourceIsMorePrecise":false}',
];

journey('a member reaches the cart without needless requests', async ({ shopper, page }) => {
  await preparations.member(shopper);
  for (const { screen, approach, press, content } of planTrip(shopper, page)) {
    await approach?.();
    const sent = await recordRounds(page, press, content);
    const rounds = `${screen} sent, round by round: ${JSON.stringify(sent.rounds, undefined, 2)}`;
    const allowed = screen === 'home' ? repeatedAtStart : neededAgain;
    assert.deepEqual(
      findRepeats(sent).filter((request) => !allowed.includes(request)),
      [],
      rounds,
    );
    if (screen === 'home') continue;
    assert.ok(sent.rounds.flat().length <= budgets[screen].requests, `Too many requests. ${rounds}`);
    assert.ok(sent.roundsToContent <= budgets[screen].inARow, `Too many in a row. ${rounds}`);
  }
});
