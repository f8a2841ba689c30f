/** @jest-environment jsdom */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { declinedPayerId } from '../world/payments';

/**
 * Read as text and run through a script element, because the file exports nothing and leaves its
 * API on window.
 */
const script = readFileSync(join(__dirname, 'payPalSdk.browser.js'), 'utf8');

/** Loads the script into a page with these settings, and returns its API. */
function load(settings: string, body: string) {
  document.body.innerHTML = body;
  const currentScript = { src: `https://www.paypal.example/sdk/js?${settings}` };
  // The script takes its settings from the address of document.currentScript, and an inline
  // element has none. Making the property configurable lets the next load define it again.
  Object.defineProperty(document, 'currentScript', { value: currentScript, configurable: true });
  const element = document.createElement('script');
  element.textContent = script;
  // Appending the element runs its code at once, so window.paypal is set when the next statement
  // reads it.
  document.head.append(element);
  return (
    window as unknown as {
      paypal: { Buttons: (options: object) => { isEligible(): boolean; render(target: string): void } };
    }
  ).paypal;
}

const press = (text: string) =>
  Array.from(document.querySelectorAll('button'))
    .find(({ textContent }) => textContent?.includes(text))
    ?.click();

test.each([
  ['Balance', 'onApprove', { payerID: expect.any(String), orderID: 'EC-7' }],
  ['Empty bank account', 'onApprove', { payerID: declinedPayerId, orderID: 'EC-7' }],
  ['Cancel', 'onCancel', { orderID: 'EC-7' }],
])('a payment that ends with "%s"', async (choice, event, data) => {
  const heard = jest.fn();
  // The computed key comes last and replaces the empty handler of the outcome under test.
  const flow = { createOrder: async () => 'EC-7', onApprove: () => {}, onCancel: () => {}, [event]: heard };
  load('client-id=sandbox', '<main></main>').Buttons(flow).render('main');
  press('PayPal');
  // The choices appear once the promise of createOrder has resolved, which takes a microtask.
  await Promise.resolve();
  press(choice);
  expect(heard.mock.calls).toEqual([[data]]);
  // The only text left is that of the button, so the sheet has been removed.
  expect(document.body.textContent).toBe('PayPal');
});

test.each([
  ['enable-funding=paylater&buyer-country=US', true],
  ['enable-funding=paylater', false],
])('pay later with %s: %s', (settings, isEligible) => {
  expect(load(settings, '').Buttons({ fundingSource: 'paylater' }).isEligible()).toBe(isEligible);
});

test('the message follows the amount', async () => {
  load('components=messages', '<div data-pp-message data-pp-amount="100"></div>');
  const message = document.querySelector('div');
  expect(message?.textContent).toContain('$25.00');
  message?.setAttribute('data-pp-amount', '60');
  // Mutation observers report in a microtask, so the text for 60 / 4 = 15 is there after this
  // wait.
  await Promise.resolve();
  expect(message?.textContent).toContain('$15.00');
});
