import assert from 'node:assert/strict';
import type { Journey } from './harness';

type Secrets = {
  cardNumber?: string;
  cvv?: string;
  giftCardNumber?: string;
  pin?: string;
  walletToken?: string;
  payPalToken?: string;
};

/** The only requests that may carry each secret, by the end of their path. */
const recipients: Record<keyof Secrets, string[]> = {
  cardNumber: ['/flex/v1/tokens'],
  cvv: ['/cart/paymentInstruction'],
  giftCardNumber: ['/giftcard/balanceCheck', '/cart/paymentInstruction'],
  pin: ['/giftcard/balanceCheck', '/cart/paymentInstruction'],
  walletToken: ['/cart/paymentInstruction'],
  payPalToken: ['/paypal/return', '/paypal/expressCheckout', '/cart/paymentInstruction'],
};

/**
 * Expects that no secret appears in another request's body, in any URL or header, in anything passed to an
 * SDK (analytics and logs), in the phone's storage or in the address bar.
 */
export async function expectSecretsKept(
  { sandbox, analytics, page }: Omit<Journey, 'shopper'>,
  secrets: Secrets,
) {
  const journal = await sandbox.journal();
  const storages = await page.evaluate(() => [{ ...localStorage }, { ...sessionStorage }]);

  for (const [kind, secret] of Object.entries(secrets)) {
    const pattern = patternOf(secret);
    const expectNotIn = (place: string, content: unknown) =>
      assert.ok(!pattern.test(JSON.stringify(content ?? null)), `The ${kind} is in ${place}`);

    for (const { method, url, headers, body } of journal) {
      const { pathname } = new URL(url);
      expectNotIn(`the address or headers of ${method} ${pathname}`, [decodeURIComponent(url), headers]);
      const isRecipient: boolean = recipients[kind as keyof Secrets].some((path) => pathname.endsWith(path));
      if (!isRecipient) expectNotIn(`the body of ${method} ${pathname}`, body);
    }
    for (const { sdk, call, values } of analytics.calls) expectNotIn(`${sdk}'s ${call}`, values);
    expectNotIn('the stored state', storages);
    expectNotIn('the address bar', decodeURIComponent(page.url()));
  }
}

/**
 * Long numbers match anywhere, grouped or not. Three or four digits occur by chance, so they match only as a
 * whole string.
 */
function patternOf(secret: string) {
  const digits = secret.replaceAll(' ', '');
  return new RegExp(digits.length > 4 ? [...digits].join(' ?') : `"${digits}\\\\*"`);
}
